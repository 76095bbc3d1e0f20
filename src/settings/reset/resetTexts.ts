import { currentLanguage } from '@/foundation/state/currentLanguage';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { UNSENT_KINDS, type Unsent, type UnsentKind } from '@/outbox/unsent';

export const resetText = ownTexts({
  en: {
    lost: 'Not sent yet, and lost by a reset: @what.',
    unknown: 'The data of a company can’t be read. What was not sent of them is lost by a reset.',
    failed:
      'Not everything could be deleted. Close other apps or free up space on this phone, then try again.',
  },
  zh: {
    lost: '尚未发送，重置后将丢失：@what。',
    unknown: '有公司的资料无法读取，其中未发送的内容重置后将丢失。',
    failed: '未能删除所有资料。请关闭其他应用或释放手机空间，然后重试。',
  },
});

/** In English for one and for more, and in Chinese. */
const NAMES: Readonly<Record<UnsentKind, readonly [one: string, more: string, zh: string]>> = {
  documents: ['document', 'documents', '张单据'],
  payments: ['payment', 'payments', '笔收款'],
  visits: ['visit', 'visits', '次拜访'],
  stockTakes: ['stock count', 'stock counts', '次盘点'],
  stockTransfers: ['stock transfer', 'stock transfers', '次调货'],
  purchaseRequests: ['purchase request', 'purchase requests', '张采购申请'],
  serviceRequests: ['service request', 'service requests', '张服务申请'],
  photos: ['photo', 'photos', '张照片'],
  cancellations: ['cancellation', 'cancellations', '项取消'],
};

/** "2 payments, 1 visit"; nothing when all was sent. */
export const listUnsent = (unsent: Unsent): string => {
  const isChinese = currentLanguage.getLang() === 'zh';
  const named = UNSENT_KINDS.filter((kind) => unsent[kind] > 0).map((kind) => {
    const [one, more, zh] = NAMES[kind];
    const count = unsent[kind];
    return isChinese ? `${count}${zh}` : `${count} ${count === 1 ? one : more}`;
  });
  return named.join(isChinese ? '、' : ', ');
};
