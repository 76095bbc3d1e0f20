import type { UdfFields } from '@/documents/fields/udf';
import { shownAmount, sumAmounts, withoutSign } from '@/foundation/helper/moneyTexts';
import { parseJson } from '@/foundation/helper/parseJson';
import { flags, listOf } from '@/foundation/state/flags';
import type { PrintDataObj, PrintLine } from './printData';
import { BLANK, columns, line, pieces, type TextEntry } from './textEntries';

/** The plain text document receipts of iPhones. `dash` is a horizontal rule. */
type TextReceipt = (data: PrintDataObj, dash: TextEntry) => readonly TextEntry[];

/**
 * An empty remark adds no row, because `line('')` renders as nothing. Space has to come from
 * `BLANK`, which is two empty lines, so the four below the signature title leave eight to sign in.
 */
export const documentText: TextReceipt = (data, dash) => [
  line(data.client, 'center'),
  ...pieces(data.client_dtl, 'center'),
  dash,
  ...pieces(data.company, 'center'),
  dash,
  line(data.doc, 'center'),
  line(data.doc_id, 'center'),
  dash,
  ...data.items.flatMap(({ item, price, foc_remark, total, remark }) => [
    ...pieces(item),
    columns(price + foc_remark, total),
    line(remark),
  ]),
  dash,
  columns('Subtotal:', data.total),
  columns('Rounding Adjst.:', data.round_adj),
  columns('Amount Due:', data.amount_due),
  line(`Term:${data.termcode}`),
  line(`Order Date:${data.date}`),
  line(`Printed At:${data.current_date}`),
  line(`Printed By:${data.salesperson}`),
  BLANK,
  line('Customer Signature', 'center'),
  ...[BLANK, BLANK, BLANK, BLANK],
  dash,
  BLANK,
];

const sumOf = (lines: readonly PrintLine[]): number =>
  sumAmounts(lines.map(({ itemObj }) => itemObj.sub_total));

/**
 * No space between them: 2 and "PCS" give "2PCS".
 */
const quantityOf = ({ itemObj }: PrintLine): string => `${itemObj.quantity}${itemObj.unit_uom}`;

/** The weight and purity that were entered for a piece of gold. */
const enteredValues = ({ itemObj }: PrintLine): readonly [string, string] => {
  // Quotation marks arrive as "quot;" and must be restored before parsing: {quot;objquot;:[]}
  // becomes {"obj":[]}.
  const remark = parseJson(itemObj.salesperson_remark?.replaceAll('quot;', '"')) as
    | { readonly obj?: readonly UdfFields[] }
    | undefined
    | null;
  // The fields are told apart by position alone: the first is the weight, the second the purity.
  // Without a remark or its `obj` both are undefined and end up as empty texts.
  const [weight, purity] = remark ? (remark.obj ?? []) : [];
  return [weight?.value ?? '', purity?.value ?? ''];
};

/**
 * The total is passed in because it covers the whole document, workmanship included, and not just
 * these lines.
 */
const goldLines = (lines: readonly PrintLine[], total: number, dash: TextEntry): TextEntry[] => [
  line(flags.app_bt_gold_title),
  BLANK,
  columns('Type', '   Net(gm)', '      '),
  columns('Weight(gm) %', 'Unit Price', '  Amount'),
  ...lines.flatMap((gold) => {
    const [weight, purity] = enteredValues(gold);
    const { product_code, unit_price, sub_total } = gold.itemObj;
    return [
      columns(product_code, ` ${purity}`, '-'),
      columns(`${quantityOf(gold)}     ${weight}`, withoutSign(unit_price), shownAmount(sub_total)),
      BLANK,
    ];
  }),
  dash,
  columns('Grand Total', shownAmount(total)),
];

/** For jewellers, who price workmanship and gold separately. */
export const goldDocumentText: TextReceipt = (data, dash) => {
  // Both sides are compared as numbers, so a category "12" matches 12.
  const groups = listOf(flags.app_bt_gold_group).map(Number);
  const isGold = ({ itemObj }: PrintLine) => groups.includes(Number(itemObj.category_id));
  const gold = data.items.filter(isGold);
  const worked = data.items.filter((item) => !isGold(item));
  // 17 and 15 underscores take 32 columns, so a spacing of 42 leaves 10 blanks between the two
  // signatures.
  const signatures = columns('_'.repeat(17), '_'.repeat(15));
  return [
    line(data.client, 'center'),
    BLANK,
    ...pieces(data.client_dtl, 'center'),
    dash,
    line('Delivery Order', 'center'),
    dash,
    line(`Doc ID: ${data.doc_id}`),
    line(`Order Date: ${data.date}`),
    line(`Agent: ${data.salesperson}`),
    line(`Customer: ${data.custObj.cust_name}`),
    ...pieces(`Billing Addr: ${data.custObj.billing}`),
    dash,
    line('Desc.'),
    columns('Barcode', 'QTYxUnit Price', 'Subtotal'),
    dash,
    ...data.items.flatMap((item) => {
      const { product_name, QR_code, unit_price, sub_total } = item.itemObj;
      // Gold leaves only a gap here; its details follow in `goldLines`.
      if (isGold(item)) return [BLANK];
      // Numbered by the place among the worked items, so gold uses up no number: worked, gold,
      // worked gives 1 and 2.
      return [
        line(`${worked.indexOf(item) + 1}. ${product_name}`),
        columns(QR_code, `${quantityOf(item)}X${withoutSign(unit_price)}`, ` ${shownAmount(sub_total)}`),
        BLANK,
      ];
    }),
    dash,
    columns('Total Workmanship:', shownAmount(sumOf(worked))),
    dash,
    ...(gold.length > 0 ? goldLines(gold, sumOf(data.items), dash) : []),
    BLANK,
    columns('Daily Gold Price', 'Mode Of Payment'),
    BLANK,
    columns(
      data.fields.findLast(({ code }) => code !== 'refId')?.value,
      data.fields.findLast(({ code }) => code === 'refId')?.value,
    ),
    signatures,
    ...[BLANK, BLANK],
    line('Received By'),
    ...[BLANK, BLANK, BLANK, BLANK],
    signatures,
    columns('    Chop & Sign   ', '   Issue By   '),
    dash,
  ];
};
