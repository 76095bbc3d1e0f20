import { hasMembers } from '@/documents/lines/lineAmount';
import { recordOf } from '@/documents/lines/lineRecords';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { TAG_PACKAGE } from '@/foundation/constants/values';
import { fixed } from '@/foundation/helper/numbers';
import { isSameUnit } from '@/storage/readers/units';
import type { CompanyStore } from '@/storage/schema/tables';
import { hasUsualMembers } from '../pricing/memberPrices';
import { pickedUnit, typedLength, typedQuantity } from './entryState';
import type { LineEntry } from './lineEntry';
import { lineOpener, type OpenedLine } from './openLine';
import { priced } from './pricedEntry';

/** Free goods and returns have prices for other reasons, and packages cost the same for everyone. */
const isSale = (line: CartListObj): boolean =>
  line.parent !== TAG_PACKAGE && !line.is_return && !line.is_dob && !line.is_exchange;

/** Whether the line has the price it would get if it were entered now, with or without prefilled prices. */
const hasUsualPrice = (line: CartListObj, { context, entry }: OpenedLine): boolean => {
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

/** Lines keep their prices. Returns those that would have another price if they were entered now. */
export const linesAtOtherPrices = (db: CompanyStore, document: WorkingDocument): CartListObj[] => {
  const open = lineOpener(db, document);
  const { cust_code } = document.customer();
  const isUsual = (line: CartListObj): boolean =>
    hasMembers(line)
      ? hasUsualMembers(db, line, cust_code)
      : hasUsualPrice(line, open({ product_code: line.product_code ?? '' }));
  return document.lines().filter((line) => isSale(line) && !isUsual(line));
};
