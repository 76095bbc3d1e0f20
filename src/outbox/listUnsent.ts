/*
 * Puts the counts of unsent records into words, in Chinese or English. `listUnsent` formats the
 * counts it is given, and `unsentAtLogout` feeds it those of the active salesperson and wraps the
 * result in a sentence.
 */
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { outboxText } from './outboxTexts';
import { countUnsent, UNSENT_KINDS, type Unsent, type UnsentKind } from './unsent';

/** Singular, plural and Chinese. */
const NAMES: Readonly<Record<UnsentKind, readonly [one: string, more: string, zh: string]>> = {
  carts: ['open cart', 'open carts', '个未保存的购物车'],
  document: ['document', 'documents', '份文件'],
  payment: ['payment', 'payments', '笔收款'],
  visit: ['visit', 'visits', '次签到'],
  stockTake: ['stock count', 'stock counts', '次盘点'],
  stockTransfer: ['stock transfer', 'stock transfers', '次库存转移'],
  purchaseRequest: ['purchase request', 'purchase requests', '张采购申请'],
  serviceRequest: ['service request', 'service requests', '张服务申请'],
  photo: ['photo', 'photos', '张照片'],
  cancellations: ['cancellation', 'cancellations', '项取消'],
  job: ['report on a job', 'reports on jobs', '项任务状态'],
};

/** For example "2 payments, 1 visit"; "" if everything was sent. */
export const listUnsent = (unsent: Unsent): string => {
  const isChinese = currentLanguage.getLang() === 'zh';
  // The order of the list comes from `UNSENT_KINDS`, not from `NAMES`, and kinds with a count of 0
  // are dropped.
  const named = UNSENT_KINDS.filter((kind) => unsent[kind] > 0).map((kind) => {
    const [one, more, zh] = NAMES[kind];
    const count = unsent[kind];
    // Chinese has one form for every count, so 2 payments become "2笔收款"; English uses the singular
    // for exactly 1.
    return isChinese ? `${count}${zh}` : `${count} ${count === 1 ? one : more}`;
  });
  return named.join(isChinese ? '、' : ', ');
};

/** A sentence about the current user's unsent records; "" if everything was sent. */
export const unsentAtLogout = (): Promise<string> =>
  withCompanyDB((db) => {
    // `carts` is set after the spread, so it replaces the counted value and open carts are not
    // mentioned.
    const what = listUnsent({ ...countUnsent(db, activeSalesperson()), carts: 0 });
    // An empty list is returned as it is, so no sentence is built around nothing.
    return what && outboxText('stays', { what });
  }, '');
