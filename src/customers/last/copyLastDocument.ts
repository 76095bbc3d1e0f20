import { stepsInOwnKind } from '@/documents/lines/overallDiscount';
import type { WorkingDocument } from '@/documents/workingDocument';
import { CREDIT, EMPTY, NOT_EXIST } from '@/foundation/constants/values';
import { readNumber } from '@/foundation/helper/numbers';
import { isJSONparsable } from '@/foundation/helper/values';
import { flags } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { LastDocument } from './lastDocuments';

type Line = Row<'cust_doc_template'>;

/** The company may want another quantity than that of last time. */
const quantityOf = ({ quantity }: Line): number => {
  const fixed = String(flags.app_last_doc_qty ?? NOT_EXIST);
  return fixed === NOT_EXIST ? quantity : readNumber(fixed) || 0;
};

/** The invoice on which returned goods were sold, as one that is chosen by hand is noted. */
const invoiceOf = ({ udf_values }: Line): string => {
  const sold = isJSONparsable(udf_values);
  return isObject(sold) ? JSON.stringify({ invoice_details: [sold], ...sold }) : EMPTY;
};

/**
 * Adds the lines of an earlier document at their prices of then. Answers how many were added; one that
 * can't be written is left out.
 */
export const copyLastDocument = (
  db: CompanyStore,
  document: WorkingDocument,
  { lines }: LastDocument,
): number => {
  const isCredit = document.type === CREDIT;
  const { cust_code } = document.customer();
  return db.write(
    () =>
      lines.filter((line) => {
        // A return names its invoice only in a document for the same customer.
        const isOwn = !cust_code || cust_code === line.cust_code;
        const quantity = quantityOf(line);
        const unit_price = line.unit_price ?? 0;
        const { discount_1, discount_2, discount_3 } = line;
        return document.put({
          product_code: line.product_code,
          product_name: line.product_name,
          product_remark: EMPTY,
          product_desc: EMPTY,
          quantity,
          unit_price,
          unit_uom: line.unit_uom,
          ...stepsInOwnKind(quantity * unit_price, [discount_1, discount_2, discount_3]),
          parent: EMPTY,
          isPackage: false,
          is_return: isCredit,
          return_item: isCredit && isOwn ? invoiceOf(line) : EMPTY,
        });
      }).length,
  );
};
