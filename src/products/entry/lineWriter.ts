/*
 * Turns a finished entry into the stored fields of a document line and puts it into the document.
 * An entry opened from an existing line overwrites that line at once. Otherwise the document is
 * searched for a similar line, and only if details, length and discounts agree too is the user
 * asked whether to add, merge or replace. A merge goes back to an entry with summed quantities and
 * builds the fields anew, so that it takes the same path as any other line.
 */
import { lengthOf } from '@/documents/lines/lineAmount';
import { LOST_INVOICE } from '@/documents/lines/lineRecords';
import { readRemark, storedRemark } from '@/documents/lines/remark';
import type { CartListObj, LineFields } from '@/documents/records';
import { FOC, TAG_FOC } from '@/foundation/constants/values';
import type { LineDiscounts } from '@/foundation/discounts/discountKind';
import { sumQuantities } from '@/foundation/helper/numbers';
import { askWhich } from '@/foundation/messages';
import type { Texts } from '@/foundation/texts/UiTexts';
import { pricedFields, quantityOf } from '../pricing/calculators';
import type { LineContext } from './lineEntry';
import type { PricedEntry } from './pricedEntry';
import { recalculated } from './udfEntry';
import { mergedVariants } from './variants';

/** Writes the entered line to the document. */

type Child = NonNullable<LineFields['children']>[number];

/**
 * Free goods become a child of the line, with the line's own product code as parent and in the
 * same unit. Price, total and discounts are zero, so the child adds quantity but no amount.
 */
const getFocItem = (entry: PricedEntry, { product }: LineContext): Child => ({
  child_name: product.product_name ?? null,
  child_code: product.product_code,
  child_desc: FOC,
  child_salesperson_remark: FOC,
  child_parent: product.product_code,
  child_qty: entry.focItemQuantity,
  child_unit_price: 0,
  child_total: 0,
  child_uom: entry.defUOM,
  child_disc_1: 0,
  child_disc_2: 0,
  child_disc_3: 0,
  child_mix_discount: '',
});

/** Keeps in mind that the line has lost its invoice, for the next change of the customer. */
const invoiceText = ({ return_item, is_return }: PricedEntry, { document, lineId }: LineContext): string => {
  const before = lineId === undefined ? undefined : document.line(lineId)?.return_item;
  // The mark survives only while the line is still a return without an invoice code. A new line
  // has no earlier value, so its return_item is stored as it is.
  const isStillLost = before === LOST_INVOICE && is_return && !return_item.invoice_code;
  return isStillLost ? LOST_INVOICE : JSON.stringify(return_item);
};

const lineOf = (entry: PricedEntry, context: LineContext): LineFields => {
  const { product_code, product_name, product_remark, product_desc } = context.product;
  // One condition sets isPackage, hasFoc, parent and children together. Readers of the line rely
  // on this: they look at the first child only if hasFoc is set.
  const hasFoc = entry.focItemQuantity > 0;
  return {
    product_code,
    product_name,
    product_remark,
    product_desc,
    ...pricedFields(entry),
    unit_uom: entry.defUOM,
    salesperson_remark: storedRemark(entry.salesperson_remark, entry.udfSelections),
    warehouse_code: entry.warehouse_code,
    project_no: JSON.stringify(entry.project_no),
    batch_no: JSON.stringify(entry.batch_no),
    serial_no: JSON.stringify(entry.serial_no),
    return_item: invoiceText(entry, context),
    is_dob: entry.is_dob,
    is_exchange: entry.is_exchange,
    is_return: entry.is_return,
    attributes: entry.attributes,
    isPackage: hasFoc,
    hasFoc,
    parent: hasFoc ? TAG_FOC : '',
    children: hasFoc ? [getFocItem(entry, context)] : [],
  };
};

/**
 * Compared as stored text, with an empty or missing value counting as '{}'. A null warehouse_code
 * therefore equals an empty one.
 */
const DETAILS = ['batch_no', 'serial_no', 'project_no', 'warehouse_code', 'return_item'] as const;

/**
 * The method counts only together with a first discount, and a missing second or third discount
 * equals 0. Lines without any discount are thus alike even if their methods differ.
 */
const discountsOf = (line: Partial<LineDiscounts>): string =>
  JSON.stringify([
    line.discount_1 ? [line.discount_method, line.discount_1] : [],
    line.discount_2 || 0,
    line.discount_3 || 0,
    line.mix_discount || '',
  ]);

/** Lines that differ in batch, length or discount can't be merged. */
const isAlike = (line: LineFields, other: CartListObj): boolean =>
  DETAILS.every((field) => (line[field] || '{}') === (other[field] || '{}')) &&
  lengthOf(line)?.formatted === lengthOf(other)?.formatted &&
  discountsOf(line) === discountsOf(other);

/** Adds the quantities. An existing remark is kept. */
const merged = (entry: PricedEntry, line: CartListObj, { document }: LineContext): PricedEntry => {
  const noted = readRemark(line.salesperson_remark);
  const hasNote = noted.text !== '' || noted.fields.length > 0;
  // Entering 3 with 1 free onto a line of 2 with 1 free gives 5 with 2 free. Price and discounts
  // stay those of the new entry and apply to the whole quantity.
  const both = {
    ...entry,
    quantityVal: String(sumQuantities([quantityOf(entry), line.quantity])),
    focItemQuantity: sumQuantities([
      entry.focItemQuantity,
      line.hasFoc ? (line.children[0]?.child_qty ?? 0) : 0,
    ]),
    attributes: mergedVariants(entry.attributes, line.attributes),
    ...(hasNote && { salesperson_remark: noted.text, udfSelections: noted.fields }),
  };
  return recalculated(both, document.type, both);
};

/**
 * If the document already contains a matching line, asks whether to merge. Returns whether the line was
 * written.
 */
export const writeLine = async (entry: PricedEntry, context: LineContext, texts: Texts): Promise<boolean> => {
  const { document, lineId } = context;
  const line = lineOf(entry, context);
  // A line opened for editing is written back under its own id and isn't compared with other
  // lines.
  if (lineId !== undefined) return document.put(line, lineId);
  const same = document.lineLike(line);
  const found = same && document.line(same.id);
  if (!found || !isAlike(line, found)) return document.put(line);
  const choice = await askWhich(texts.existing_item, [
    { text: texts.add_new, answer: 'add' },
    { text: texts.merge_qty, answer: 'merge' },
    { text: texts.replace_existing, answer: 'replace' },
  ]);
  if (choice === 'add') return document.put(line);
  // Merging and replacing both write to the found line's id, so no second line appears.
  return document.put(
    choice === 'merge' ? lineOf(merged(entry, found, context), context) : line,
    found.cart_id,
  );
};
