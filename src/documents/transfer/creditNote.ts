import { CREDIT, DELETED } from '@/foundation/constants/flags';
import { flags, isOn } from '@/foundation/state/flags';
import type { CompanyStore } from '@/storage/schema/tables';
import { loadDocument } from '../loadDocument';
import type { OrderItemObj } from '../records';
import { creditNoteOf, creditNumberOf, keptCreditNumber } from './creditNumber';
import { isCancelled, isFinal, type Sending } from './sending';

/** Goods that come back and, once the sale is final, those that are exchanged. */
const isCredited =
  (sale: Sending) =>
  (line: OrderItemObj): boolean =>
    line.is_return === true ||
    (line.is_exchange === true && isFinal(sale) && isOn(flags.app_exchange_include_cn));

/** The credit note that the office gets before a sale; none when nothing is credited. */
export const creditNoteFor = (db: CompanyStore, sale: Sending): Sending | undefined => {
  const { document, cancelStatus } = sale;
  if (sale.type === CREDIT) return undefined;
  const credited = sale.lines.filter(isCredited(sale));
  const stored = creditNoteOf(db, document.order_id);
  const mayBeThere = stored || keptCreditNumber(db, document.order_id);
  if (!mayBeThere && (credited.length === 0 || isCancelled(sale))) return undefined;

  const note = stored && loadDocument(db, stored);
  const lines = new Map(
    [...(note?.OrderItemsList ?? []), ...credited].map((line) => [line.order_item_id, line]),
  );
  return {
    document: {
      ...(note ?? document),
      order_id: creditNumberOf(db, document.order_id, document.sales_person_id),
      order_status: document.order_status,
    },
    lines: [...lines.values()],
    type: CREDIT,
    // What an earlier try credited may have left the sale since.
    cancelStatus: lines.size === 0 ? DELETED : cancelStatus,
    placeOf: document.order_id,
    onRefused: sale.onRefused,
  };
};
