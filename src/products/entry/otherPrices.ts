import { hasMembers } from '@/documents/lines/lineAmount';
import { recordOf } from '@/documents/lines/lineRecords';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { fixed } from '@/foundation/helper/numbers';
import { isSameUnit } from '@/storage/readers/units';
import type { CompanyStore } from '@/storage/schema/tables';
import { pickedUnit, typedLength, typedQuantity } from './entryState';
import { priced } from './figures';
import type { LineEntry } from './lineEntry';
import { openLine } from './opening';

/** Free goods, returns and members have prices for reasons of their own. */
const isPlainSale = (line: CartListObj): boolean =>
  !hasMembers(line) && !line.is_return && !line.is_dob && !line.is_exchange;

/** Whether the line costs what it would if it were entered now, with or without a price in its field. */
const hasUsualPrice = (db: CompanyStore, document: WorkingDocument, line: CartListObj): boolean => {
  const { context, entry } = openLine(db, document, { product_code: line.product_code ?? '' });
  const unit = line.unit_uom ?? entry.defUOM;
  const isSameAmount = (start: LineEntry): boolean => {
    const steps = [
      pickedUnit(unit),
      typedQuantity(String(line.quantity)),
      typedLength(recordOf(line, 'unit_length')),
    ];
    const entered = steps.reduce((before, step) => step(before, context), start);
    return fixed(priced(entered, context).total) === fixed(line.sub_total);
  };
  const isInUnit = isSameUnit(entry.defUOM, unit);
  return isSameAmount({ ...entry, unitPrice: '' }) || (isInUnit && isSameAmount(entry));
};

/** Lines keep their prices when the customer changes: those that he would get at others. */
export const linesAtOtherPrices = (db: CompanyStore, document: WorkingDocument): CartListObj[] =>
  document.lines().filter((line) => isPlainSale(line) && !hasUsualPrice(db, document, line));
