import {
  CASH,
  CONSIGNMENT,
  CREDIT,
  DORDER,
  INVOICE,
  PAYMENT,
  QUOTATION,
  SALES,
} from '@/foundation/constants/values';
import { deviceNumber } from '@/foundation/helper/deviceNumber';
import { paymentID, salesOrderId } from '@/foundation/helper/ids';
import { hasContent } from '@/foundation/helper/values';
import type { CompanyStore } from '../schema/tables';

/**
 * Creates document numbers offline. For each login and document type, the server provides a counter such as
 * "SO-41", which holds the last issued number. The next document is then SO-suffix-device-42.
 */

type Id = string | number;

const COUNTERS = {
  [SALES]: 'so_prefix',
  [INVOICE]: 'inv_prefix',
  [CASH]: 'cash_prefix',
  [CREDIT]: 'cn_prefix',
  [CONSIGNMENT]: 'co_prefix',
  [QUOTATION]: 'qt_prefix',
  [PAYMENT]: 'or_prefix',
  [DORDER]: 'do_prefix',
} as const;

const hasCounter = (documentType: string): documentType is keyof typeof COUNTERS =>
  Object.hasOwn(COUNTERS, documentType);

interface Counter {
  readonly head: string;
  readonly last: number;
  readonly suffix: string;
  readonly device: string;
  readonly moveTo: (last: number) => void;
}

/** `undefined` if the server sent no counter, or one without a number. */
export const counterOf = (db: CompanyStore, loginId: Id, documentType: string): Counter | undefined => {
  const login = Number.parseInt(String(loginId), 10);
  const row = db.get('doc_id', login);
  if (!row || !hasCounter(documentType)) return undefined;
  const field = COUNTERS[documentType];
  const [head = '', number = ''] = (row[field] ?? '').split('-');
  const last = Number.parseInt(number, 10);
  if (!hasContent(row[field]) || Number.isNaN(last)) return undefined;
  return {
    head,
    last,
    suffix: row.doc_suffix ?? '',
    device: row.server_device_id && hasContent(row.server_device_id) ? row.server_device_id : deviceNumber(),
    moveTo: (next) => db.upsert('doc_id', { loginId: login, [field]: `${head}-${next}` }),
  };
};

/** Includes drafts and sent documents that are no longer stored as such. */
const isTaken = (db: CompanyStore, documentType: string, number: string): boolean =>
  db.from('outbox').where({ record_id: number }).exists() ||
  db.from('document_draft').where({ order_id: number }).exists() ||
  (documentType === PAYMENT
    ? db.from('salesperson_payment').where({ payment_id: number }).exists()
    : db.from('order_table').where({ order_id: number }).exists());

export const clockNumber = (loginId: Id, documentType: string): string =>
  documentType === PAYMENT ? paymentID(loginId) : salesOrderId(loginId, documentType);

/** Returns the same number until a document with it exists or `countNumber` is called. */
export const nextDocumentId = (db: CompanyStore, loginId: Id, documentType: string): string => {
  const counter = counterOf(db, loginId, documentType);
  if (!counter) {
    let number = clockNumber(loginId, documentType);
    while (isTaken(db, documentType, number)) number = clockNumber(loginId, documentType);
    return number;
  }
  const { head, suffix, device, moveTo } = counter;
  const numberAfter = (last: number): string => [head, suffix, device, last + 1].join('-');
  // If the server reset the counter, skip used numbers: a new document would replace an earlier one.
  let { last } = counter;
  while (isTaken(db, documentType, numberAfter(last))) last += 1;
  if (last !== counter.last) moveTo(last);
  return numberAfter(last);
};

/** Advances the counter to this number, unless it is already there. */
export const countNumber = (db: CompanyStore, loginId: Id, documentType: string, number: string): void => {
  const counter = counterOf(db, loginId, documentType);
  const place = number.startsWith(`${counter?.head}-`) ? Number(number.split('-').at(-1)) : Number.NaN;
  if (counter && place > counter.last) counter.moveTo(place);
};

/** Reserves the next number permanently, whatever happens to the document. */
export const takeDocumentId = (db: CompanyStore, loginId: Id, documentType: string): string =>
  db.write(() => {
    const number = nextDocumentId(db, loginId, documentType);
    countNumber(db, loginId, documentType, number);
    return number;
  });
