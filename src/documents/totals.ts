import { CREDIT, NOT_DELETED, TAG_GROUP, TAG_PACKAGE } from '@/foundation/constants/flags';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { sstCalcDef } from '@/foundation/helper/tax';
import { flags, isOn } from '@/foundation/state/flags';
import { type TaxRate, taxRates } from '@/storage/readers/taxRates';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** What a document costs, without tax and with it. */
export interface DocumentTotals {
  readonly grand_total: number;
  readonly grand_total_tax: number;
}

type Line = Pick<Row<'order_item_table'>, 'product_code' | 'quantity' | 'sub_total' | 'parent' | 'children'>;

interface Part {
  readonly code: string | null;
  readonly amount: number;
}

/** Each member of a package or group has a tax rate of its own. */
const partsOfLine = (line: Line): readonly Part[] => {
  const isTaxedByMember = line.parent === TAG_PACKAGE || line.parent === TAG_GROUP;
  if (!isTaxedByMember || line.children.length === 0) {
    return [{ code: line.product_code, amount: line.sub_total }];
  }
  // Unless members carry the quantities of the whole line, they stand for one package.
  const packages = isOn(flags.app_item_package_qty_multi) ? 1 : line.quantity;
  return line.children.map((child) => ({
    code: child.child_code,
    amount: (child.child_total ?? 0) * packages,
  }));
};

/** Rounds each part, then adds them up. */
export const documentTotals = (lines: readonly Line[], rateOf: TaxRate): DocumentTotals => {
  const parts = lines.flatMap(partsOfLine);
  const sum = (amountOf: (part: Part) => number): number =>
    parts.reduce((total, part) => total + trimTrailingDecimal(amountOf(part)), 0);
  return {
    grand_total: sum((part) => part.amount),
    grand_total_tax: sum((part) => sstCalcDef(part.amount, rateOf(part.code))),
  };
};

/** Brings a saved document's totals up to its lines; every writer of its lines ends with this. */
export const updateDocumentTotals = (db: CompanyStore, order_id: string): void => {
  const document = db.from('order_table').where({ order_id });
  const isCredit = document.pick('doc_type')[0]?.doc_type === CREDIT;
  const lines = db
    .from('order_item_table')
    .where({ order_id, status: NOT_DELETED })
    .all()
    // Goods that come back are credited by a document of their own.
    .filter((line) => isCredit || !line.is_return);
  const codes = lines.flatMap((line) => partsOfLine(line).map((part) => part.code));
  document.update(documentTotals(lines, taxRates(db, codes)));
};
