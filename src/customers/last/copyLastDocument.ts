import { recordOf } from '@/documents/lines/lineRecords';
import { returnLimit } from '@/documents/lines/returns';
import type { WorkingDocument } from '@/documents/workingDocument';
import { CREDIT, EMPTY, NOT_EXIST } from '@/foundation/constants/values';
import { discountsOfSale } from '@/foundation/discounts/kinds';
import { readNumber } from '@/foundation/helper/numbers';
import { parseJson } from '@/foundation/helper/parseJson';
import { flags } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { LastDocument } from './lastDocuments';

type Line = Row<'cust_doc_template'>;

/** The company can set a fixed quantity for copied lines. */
const quantityOf = ({ quantity }: Line): number => {
  const fixed = readNumber(flags.app_last_doc_qty);
  return Number.isNaN(fixed) || String(fixed) === NOT_EXIST ? quantity : fixed;
};

/**
 * The original invoice of returned goods, with all its lines of the product. It has the same format as an
 * invoice that the user selects.
 */
const invoiceOf = (line: Line, lines: readonly Line[]): string => {
  const sold = parseJson(line.udf_values);
  if (!isObject(sold)) return EMPTY;
  const others = lines
    .filter((other) => other.product_code === line.product_code && other.doc_id === line.doc_id)
    .filter((other) => other !== line)
    .map(({ udf_values }) => parseJson(udf_values));
  return JSON.stringify({ invoice_details: [sold, ...others.filter(isObject)], ...sold });
};

interface Copied {
  readonly added: number;
  /** Lines that were skipped because all of their goods are returned already. */
  readonly returned: number;
}

/** Adds the lines of an earlier document at their original prices. Lines that fail are skipped. */
export const copyLastDocument = (
  db: CompanyStore,
  document: WorkingDocument,
  { lines }: LastDocument,
): Copied => {
  const isCredit = document.type === CREDIT;
  const { cust_code } = document.customer();
  let returned = 0;
  const added = db.write(
    () =>
      lines.filter((line) => {
        // A return refers to its invoice only if the document is for the same customer.
        const isOwn = !cust_code || cust_code === line.cust_code;
        const return_item = isCredit && isOwn ? invoiceOf(line, lines) : EMPTY;
        const { product_code, unit_uom, discount_1, discount_2, discount_3 } = line;
        const wanted = quantityOf(line);
        const goods = { product_code, unit_uom, return_item: recordOf({ return_item }, 'return_item') };
        const quantity = return_item ? Math.min(wanted, returnLimit(db, document.lines(), goods)) : wanted;
        if (wanted > 0 && quantity === 0) {
          returned += 1;
          return false;
        }
        const unit_price = line.unit_price ?? 0;
        const steps = [discount_1, discount_2, discount_3].flatMap((percent) =>
          percent ? `${percent}%` : [],
        );
        return document.put({
          product_code,
          product_name: line.product_name,
          product_remark: EMPTY,
          product_desc: EMPTY,
          quantity,
          unit_price,
          unit_uom,
          ...discountsOfSale({ gross: quantity * unit_price, steps }),
          parent: EMPTY,
          isPackage: false,
          is_return: isCredit,
          return_item,
        });
      }).length,
  );
  return { added, returned };
};
