/*
 * Builds a comparable picture of what users entered in documents. Documents, lines and branches
 * are fetched for all requested numbers at once and then joined by document number. Product codes
 * pass through a replaceable function, so a caller can compare documents regardless of renamed
 * products. The customer and lines also go into the fingerprint that marks separately sent
 * companions as outdated.
 */
import { NOT_DELETED } from '@/foundation/constants/values';
import { unescapeHtml } from '@/foundation/helper/html';
import { firstProductCode } from '@/storage/access/formerCodes';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { bundleLines } from './bundles/bundleLines';
import { udfFieldsOf } from './enteredHeader';

/**
 * The content that users entered in saved documents, for detecting changes. Times, logs and totals are left
 * out because they are derived.
 */

type Line = Row<'order_item_table'>;

/**
 * Maps a product code to the one used for comparison. By default codes stay as they are;
 * `enteredContent` uses the first code of a product, so that a new code doesn't look like a
 * change.
 */
type CodeOf = (code: string) => string;

const lineContent = (line: Line, codeOf: CodeOf) => {
  // The fields named before `entered` are excluded or rebuilt below. Any other column of the line
  // counts as content, so a new derived column must be added here, or it will be reported as a
  // change by the user.
  const { order_id, random, status, log, product_desc, product_remark, children, attributes, ...entered } =
    line;
  return {
    ...entered,
    product_code: entered.product_code && codeOf(entered.product_code),
    children: children.map(({ child_code, child_qty, child_uom, child_total, child_remark }) => [
      child_code && codeOf(child_code),
      child_qty,
      child_uom,
      child_total,
      child_remark,
    ]),
    attributes: attributes.map(({ attribute_name, attribute_value, attribute_quantity }) => [
      attribute_name,
      attribute_value,
      attribute_quantity,
    ]),
  };
};

/**
 * `random` is text and is compared as a number, so "10" follows "9". If the places are equal or
 * not numeric, the line id decides, which keeps the order stable between calls.
 */
const byPlace = (a: Line, b: Line): number =>
  Number(a.random) - Number(b.random) || a.order_item_id - b.order_item_id;

/** By document number. */
export const documentContents = (
  db: CompanyStore,
  documentIds: readonly string[],
  codeOf: CodeOf = (code) => code,
): ReadonlyMap<string, unknown> => {
  // A number without a stored document gets no entry in the result; `enteredContent` then returns
  // an empty object.
  const documents = db.from('order_table').where(among('order_id', documentIds)).all();
  // Sorted once for all documents; filtering by document below keeps this order. Deleted lines are
  // not content.
  const lines = db
    .from('order_item_table')
    .where({ status: NOT_DELETED })
    .where(among('order_id', documentIds))
    .all()
    .sort(byPlace);
  const branches = new Map(
    db
      .from('branch_order')
      .where(among('order_id', documentIds))
      .pick('order_id', 'branch_id')
      .map((row) => [row.order_id, row.branch_id]),
  );
  // Bundle orders take their lines from the document row itself, others from the sorted line
  // table.
  return new Map(
    documents.map((document) => [
      document.order_id,
      {
        type: document.doc_type,
        customer: document.cust_code,
        branch: branches.get(document.order_id),
        date: document.order_date,
        delivery: document.order_delivery_date,
        // The cart converts notes to upper case.
        note: unescapeHtml(document.order_delivery_note).toUpperCase(),
        remark: unescapeHtml(document.order_remark),
        place: document.delivery_location,
        consignment: document.consignment_type,
        fields: udfFieldsOf(document.udf_values),
        warehouse: document.warehouse[0]?.wh_code,
        lines: (document.has_event_items
          ? bundleLines(document)
          : lines.filter((line) => line.order_id === document.order_id)
        ).map((line) => lineContent(line, codeOf)),
      },
    ]),
  );
};

/** What changes only if a user changes the document, and not with the codes of its products. */
export const enteredContent = (db: CompanyStore, documentId: string): Readonly<Record<string, unknown>> =>
  Object(documentContents(db, [documentId], firstProductCode(db)).get(documentId));
