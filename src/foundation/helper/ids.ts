import {
  BIND_TYPE_CI,
  BIND_TYPE_CN,
  BIND_TYPE_CO,
  BIND_TYPE_INV,
  BIND_TYPE_PAYMENT,
  BIND_TYPE_SO,
  CASH,
  CONSIGNMENT,
  CREDIT,
  INVOICE,
  SALES,
} from '@/foundation/constants/values';
import { currentDocumentType } from '../state/currentDocumentType';

type Id = string | number;

const HOUR = 60 * 60 * 1000;

let lastRandomId = 0;

/** The current time in milliseconds, increased if necessary to be unique. */
export const randomId = (): number => {
  const now = Date.now();
  const clockWasSetBack = lastRandomId - now > HOUR;
  lastRandomId = now > lastRandomId || clockWasSetBack ? now : lastRandomId + 1;
  return lastRandomId;
};

const issued = new Set<string>();

/** An id based on the current second, or on a later one if that id was issued already. */
const idOfNow = (idAt: (moment: Date) => string): string => {
  const moment = new Date();
  while (issued.has(idAt(moment))) moment.setSeconds(moment.getSeconds() + 1);
  issued.add(idAt(moment));
  return idAt(moment);
};

const clockId = (prefix: string, salespersonId: Id): string =>
  idOfNow((moment) =>
    [
      prefix,
      salespersonId,
      moment.getDate(),
      moment.getMonth() + 1,
      moment.getFullYear(),
      moment.getHours(),
      moment.getMinutes(),
      moment.getSeconds(),
    ].join(''),
  );

const secondsId = (prefix: string, salespersonId: Id): string =>
  idOfNow((moment) => `${prefix}${salespersonId}${Math.floor(moment.getTime() / 1000)}`);

const DOCUMENT_PREFIXES: Readonly<Record<string, string>> = {
  [CONSIGNMENT]: BIND_TYPE_CO,
  [INVOICE]: BIND_TYPE_INV,
  [CREDIT]: BIND_TYPE_CN,
};

/** Document number for types without a counter. */
export const salesOrderId = (salespersonId: Id, documentType = ''): string =>
  clockId(DOCUMENT_PREFIXES[documentType] ?? BIND_TYPE_SO, salespersonId);

export const paymentID = (salespersonId: Id): string => clockId(BIND_TYPE_PAYMENT, salespersonId);
export const checkInId = (salespersonId: Id): string => clockId(BIND_TYPE_CI, salespersonId);
export const stockTransferId = (salespersonId: Id): string => secondsId('ST', salespersonId);
export const purchaseRequestId = (salespersonId: Id): string => secondsId('POR', salespersonId);

const RECEIPT_PREFIXES: Readonly<Record<string, string>> = {
  [INVOICE]: 'ORN',
  [CASH]: 'ORC',
  [SALES]: 'ORS',
};

/** Receipt id for a paid document. */
export const knockOffPaymentId = (
  documentId: Id | null | undefined,
  documentType = currentDocumentType() ?? '',
): string =>
  ['SO', 'CN', 'DO', 'CASH', 'INV', 'CS', 'QT'].reduce(
    (id, prefix) => id.replaceAll(prefix, RECEIPT_PREFIXES[documentType] ?? 'OR'),
    String(documentId ?? ''),
  );

/** A temporary device number from B1 to I8, until the server assigns one. */
export const randomDeviceNum = (): string => {
  const number = 1 + Math.floor(Math.random() * 8);
  return `${'ABCDEFGHI'[number]}${number}`;
};
