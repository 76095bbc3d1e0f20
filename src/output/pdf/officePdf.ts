/*
 * Fills the back office's template with a document's data. The lines are sorted and split into
 * those for the main table and those of categories listed apart, and the rows, group table,
 * payment and other blocks are built from them. All the blocks are then filled in at once, backed
 * by a list of value maps for the whole document. That list is shared by the rows, the group table
 * and the payment, so a placeholder means the same in each of them unless a block has its own
 * value for it.
 */
import { customerAddress } from '@/documents/addresses';
import { recordOf } from '@/documents/lines/lineRecords';
import { membersInAll } from '@/documents/lines/memberTotals';
import type { LoadedLine } from '@/documents/records';
import { currencyToWordV2 } from '@/foundation/helper/amountInWords';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { sumQuantities } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import type { PdfSource } from './convert';
import { fieldsOf, fieldValues, placeOf, withOwnPlaces } from './documentFields';
import { figuresOf, money, plainAmount } from './figures';
import { type Content, html, inLines, itemText, onlyIf } from './html';
import { isParent, sorted } from './lineFigures';
import { branchInfo, customerRows, groupTable, paymentValues } from './officeBlocks';
import { officeRows } from './officeRows';
import type { PdfContext } from './pdfContext';
import { htmlIn, listIn } from './pdfExtra';
import { expandedEntries, plainEntries } from './recordValues';
import { fill, signaturePlace, UNSIGNED, type Values, valuesOf } from './template';
import { visitValues } from './visitValues';

/** A document in the back office's template. */

const addressOf = ({ printed: { customer } }: PdfContext, kind: 'billing' | 'shipping'): string => {
  // State and country share the last line. Trimming keeps a lone country from starting with a
  // space and lets the line drop out if both are missing; an address without any lines becomes
  // "N/A".
  const lines = customerAddress[kind].lines.map((line) => customer[line]);
  const land = [customer[`${kind}_state`], customer[`${kind}_country`]].join(' ').trim();
  return inLines([...lines, customer[`${kind}_city`], land]) || 'N/A';
};

/**
 * With tax added on top, an amount due of 106 with 6 tax and no rounding gives a grand total of
 * 100 and a total with tax of 106. Whether an amount carries the currency depends on the flags:
 * the grand total has it if tax is on, and the total with tax has it unless tax and rounding are
 * both on.
 */
const totalTexts = ({ printed, restrictions }: PdfContext): Readonly<Record<string, string>> => {
  const { grand_total, grand_total_tax, tax } = figuresOf(printed.totals);
  const isTaxed = isOn(flags.apr_has_tax);
  const withTax =
    isTaxed && isOn(flags.app_bt_rounding) ? plainAmount(grand_total_tax) : money(grand_total_tax);
  // A restricted amount is replaced by "-" instead of being removed. The two names for the total
  // with tax follow the same restriction.
  const unless = (name: string, text: string): string => (restrictions.includes(name) ? '-' : text);
  return {
    grand_total: unless('grand_total', isTaxed ? money(grand_total) : plainAmount(grand_total)),
    grand_sst: unless('grand_total_tax', withTax),
    grand_total_tax: unless('grand_total_tax', withTax),
    total_sst: withoutSign(tax),
  };
};

/** Fields that the user may hide, if the back office allows it. */
const OPTIONAL = ['customer_name', 'termcode', 'salesperson', 'document_date'];

/**
 * The signature is offered under several names, as templates differ in the one they use. The
 * signing time is filled in only if there is a signature, whereas the current date and time is
 * always available.
 */
const headerValues = (context: PdfContext): Values => {
  const { printed, switches, isSelfOrder, now, signature } = context;
  const { document, customer } = printed;
  const delivery = getDisplayDate(document.order_delivery_date, true);
  const fields: Readonly<Record<string, Content>> = {
    header: context.header,
    footer: context.footer,
    customer_name: customer.cust_company_name,
    cust_code: document.cust_code,
    termcode: customer.termcode,
    salesperson: context.userName.toUpperCase(),
    document_id: document.order_id,
    document_date: getDisplayDate(document.order_date?.split(' ')[0], true),
    address: addressOf(context, 'billing'),
    ship_address: addressOf(context, 'shipping'),
    name_salesperson: context.salesperson,
    delivery_date: onlyIf(switches.del_date, delivery),
    delivery_note: onlyIf(switches.del_note || isSelfOrder, itemText(document.order_delivery_note)),
    ...totalTexts(context),
    in_words_total: currencyToWordV2(figuresOf(printed.totals).grand_total),
    signature: signaturePlace(signature),
    other_signature: signature,
    other: signature,
    [UNSIGNED]: signature,
    current_time: onlyIf(signature, getDisplayDate(now)),
    orderIdBarcode: context.barcode,
    username: context.userName.toUpperCase(),
    current_datetime: getDisplayDate(now),
  };
  // Only an explicit false withholds a field; one that the user never set is still shown. The
  // dashes are spread last so that they replace the real values.
  const withheld = OPTIONAL.filter((key) => switches.extra_udf[key] === false).map((key) => [key, '-']);
  return valuesOf({ ...fields, ...Object.fromEntries(withheld) });
};

/**
 * A field that has a place of its own in the template is left out here, so it isn't printed twice.
 */
const fieldBlock = (context: PdfContext): Content =>
  fieldsOf(context.printed.document)
    .filter((field) => !placeOf(field))
    .map(({ title, value }) => html`<p><b>${title}</b>: ${value}</p>`);

/**
 * The last value of a key counts: the line takes precedence over its project, which takes precedence over
 * members.
 */
const lineEntries = (line: LoadedLine) => [
  ...line.children.toReversed().flatMap(plainEntries),
  ...expandedEntries(recordOf(line, 'project_no')),
  ...expandedEntries(line),
];

/** The values of each line, with its index before the key. */
const placedValues = (lines: readonly LoadedLine[]): Values =>
  new Map(
    lines.flatMap((line, place) =>
      lineEntries(line).map(([key, value]): [string, Content] => [`${place}.${key}`, value]),
    ),
  );

export const officePdf = (context: PdfContext): PdfSource => {
  const { printed, extra, templates, products, switches } = context;
  const { document, customer, branch } = printed;
  const fields = fieldsOf(document);
  // Gives the document's extra fields their places. The main, row and payment templates all go
  // through it before they are filled.
  const own = (template: string): string => withOwnPlaces(template, fields, listIn(extra, 'extra_fields'));

  // Sorting precedes the split, so both tables keep the chosen order. The indexes in
  // `placedValues` also count these sorted lines, including the ones listed apart.
  const lines = sorted(printed.lines, switches.item_sort_type);
  // Both sides are compared as strings, so a category stored as 12 matches "12".
  const apart = new Set(listIn(extra, 'group_items').map(String));
  // A line whose product is unknown or doesn't have status 1 stays in the main table, whatever its
  // category.
  const isApart = ({ product_code }: (typeof lines)[number]): boolean => {
    const product = products.get(product_code ?? '');
    return product?.product_status === 1 && apart.has(String(product.category_id));
  };
  const grouped = lines.filter(isApart);
  const listed = lines.filter((line) => !isApart(line));

  const header = headerValues(context);
  // The order sets the precedence: the first map that has a key supplies the value. Header values
  // therefore win over branch and customer fields of the same name.
  const said: readonly Values[] = [
    header,
    fieldValues(fields),
    new Map(plainEntries(branch)),
    new Map(plainEntries(customer)),
    placedValues(lines),
    visitValues(context.visit),
  ];

  const { grand_total } = figuresOf(printed.totals);
  // The total is taken from the header values, so a restriction on it applies to the group table
  // as well.
  const groups = groupTable(context, grouped, String(header.get('grand_total')), said);
  // What remains for the main table: with a grand total of 100 and grouped lines of 30 and 20, it
  // is 50. Without a group table nothing is subtracted.
  const included = groups ? grouped.reduce((left, line) => left - line.sub_total, grand_total) : grand_total;
  // A package counts through its members only: 2 packages with 4 and 6 members in all add 10, not
  // 12. A line with free goods isn't a parent, so 5 bought and 1 free add 6.
  const pieces = listed.flatMap((line) => [
    isParent(line) ? 0 : line.quantity,
    ...membersInAll(line).map((child) => child.child_qty ?? 0),
  ]);
  // The first row template that isn't empty wins. The key is built from the type without spaces,
  // so "Sales Order" looks for "salesorder_row" before the general one.
  const row =
    templates.row ||
    htmlIn(extra, `${context.type.toLowerCase().replace(/\s/g, '')}_row`) ||
    htmlIn(extra, 'prod_row');
  const payment = paymentValues(context);
  const blocks = valuesOf({
    extra_udf: customerRows(context),
    branch_info: branchInfo(context),
    product_line: officeRows(context, own(row), listed, said),
    group_table: groups,
    included_total: money(included),
    payment: onlyIf(payment.size, fill(own(htmlIn(extra, 'payment')), payment, ...said)),
    grand_qty: sumQuantities(pieces),
    udf_field: onlyIf(!switches.hide_udf, fieldBlock(context)),
  });
  // The blocks come first and so take precedence over document values with the same key.
  return {
    html: fill(own(templates.main), blocks, ...said).html,
    fileName: `${context.client.toUpperCase()}-${document.order_id}`,
  };
};
