/*
 * Builds the parts of a document that a back office template may show around its lines: branch
 * details, chosen customer fields, a separate table of grouped lines, and the payment. Branch and
 * customer rows share one scheme, in which a label and value fill the left or right half of a row.
 * Each part takes its row template from the back office's extras or falls back to a built-in one
 * where there is one. A part without data comes out empty, which callers rely on to leave it out.
 */
import { readRemark } from '@/documents/lines/remark';
import type { LoadedLine } from '@/documents/records';
import { isObject } from '@/foundation/TypeChecks';
import type { Row } from '@/storage/schema/tables';
import { money } from './figures';
import { type Content, type Html, html, inLines } from './html';
import type { PdfContext } from './pdfContext';
import { htmlIn, isSet } from './pdfExtra';
import { fill, type Values, valuesOf } from './template';

/** The optional blocks of the back office's template, besides the lines. */

type Branch = Row<'customer_salesperson_branch'>;

/**
 * The arguments are placeholders and go in unescaped; real values come in later through `fill`.
 * The class names and the lack of space between the cells matter, because EMPTY_HALVES looks for
 * exactly this sequence.
 */
const half = (label: string, value: string, separator: string): string =>
  `<td class="right-child" style="text-align:right">${label}</td><td class="top-align">${separator}</td><td class="left-child" style="text-align:left">${value}</td>`;

/** Doubled letters distinguish the placeholders of the right half from those of the left. */
const TWO_HALVES = `<tr>${half('@label', '@value', '@separator1')}${half('@llabel', '@vvalue', '@separator2')}</tr>`;

interface Half {
  readonly label: Content;
  readonly value: Content;
}

const EMPTY_HALF: Half = { label: '', value: '' };

/**
 * A colon appears only beside a label, so an empty half shows no stray separator. An empty
 * template means that the built-in row is used.
 */
const twoHalves = (template: string, left: Half, right: Half, document: readonly Values[] = []): Html =>
  fill(
    template || TWO_HALVES,
    valuesOf({
      label: left.label,
      value: left.value,
      separator1: left.label ? ':' : '',
      llabel: right.label,
      vvalue: right.value,
      separator2: right.label ? ':' : '',
    }),
    ...document,
  );

/**
 * Blank lines are dropped, and an address with no lines at all becomes "-".
 */
const addressOf = (branch: Branch, kind: 'billing' | 'shipping'): string =>
  inLines(([1, 2, 3, 4] as const).map((line) => branch[`${kind}_address${line}`])) || '-';

/**
 * Hiding one address empties its half but keeps the cells, so the other address stays on its own
 * side.
 */
export const branchInfo = ({ printed: { branch }, extra }: PdfContext): Content => {
  if (!branch) return '';
  const row = (left: Half, right: Half) => twoHalves(htmlIn(extra, 'branch_row'), left, right);
  const billing = { label: 'Billing', value: addressOf(branch, 'billing') };
  const shipping = { label: 'Shipping', value: addressOf(branch, 'shipping') };
  return [
    html`<tr><td colspan="3"><hr></td><td colspan="3"><hr></td></tr>
<tr><td colspan="6"><b>${String(extra.branch_title || 'Branch Info')}</b></td></tr>`,
    row(
      { label: 'Code', value: branch.branch_code || '-' },
      { label: 'PIC', value: branch.branch_attn || '-' },
    ),
    row(
      { label: 'Name', value: branch.branch_name || '-' },
      { label: 'Phone', value: branch.branch_phone || '-' },
    ),
    row(
      isSet(extra, 'hide_branch_billing') ? EMPTY_HALF : billing,
      isSet(extra, 'hide_branch_shipping') ? EMPTY_HALF : shipping,
    ),
  ];
};

/** Matches the halves of a row that stay empty because the customer has no value. */
const EMPTY_HALVES =
  /<td[^>]*\bright-child\b[^>]*><\/td><td[^>]*\btop-align\b[^>]*>:?<\/td><td[^>]*\bleft-child\b[^>]*><\/td>/g;

/** The customer fields that the back office offers and the user switched on, two per row. */
export const customerRows = ({ printed, extra, switches }: PdfContext): Html => {
  // The copy allows fields to be looked up by names that are known only at run time.
  const customer: Readonly<Record<string, unknown>> = { ...printed.customer };
  const template = htmlIn(extra, 'cust_row');
  // The extras map a name to a list of entries. An entry's own field and label take precedence
  // over that name, and anything that isn't a list counts as having no entries.
  const rows = Object.entries(isObject(extra.customer) ? extra.customer : {}).flatMap(([name, entries]) => {
    const halves = (Array.isArray(entries) ? entries : [])
      .filter((entry) => switches.extra_udf[String(entry?.field || name)])
      .map((entry): Half => {
        // A field that is switched on but has no value becomes an empty half, label included, so
        // no label is printed without a value.
        const value = String(customer[String(entry?.field || name)] ?? '');
        return value ? { label: String(entry?.label || name), value } : EMPTY_HALF;
      });
    return halves.map((left, place) => twoHalves(template, left, halves[place + 1] ?? EMPTY_HALF));
  });
  // Empty halves are removed from the finished rows, since only then is it clear which cells
  // stayed empty. A row in which both halves are empty shrinks to a bare row element.
  return { html: rows.map((row) => row.html.replace(EMPTY_HALVES, '')).join('') };
};

/**
 * Eight cells, the sixth of them blank. The total row of `groupTable` has the same number, six
 * blank cells plus two, so the total stands under the subtotals.
 */
const GROUPED_ROW = `<tr>${[
  '@product_code',
  '@quantity',
  '@unit_uom',
  '@purity',
  '@netweight',
  '',
  '@unit_price',
  '@sub_total',
]
  .map((cell) => `<td>${cell}</td>`)
  .join('')}</tr>`;

/** The lines of categories that the back office lists separately, in a table of their own. */
export const groupTable = (
  { extra }: PdfContext,
  lines: readonly LoadedLine[],
  total: string,
  document: readonly Values[],
): Content => {
  // The back office must supply the table itself; only the rows have a built-in form. The empty
  // result tells `officePdf` that there is no group table.
  const template = htmlIn(extra, 'group_html');
  if (lines.length === 0 || template === '') return '';
  const rows = lines.map((line) => {
    // Purity and net weight are the first two fields of the remark by position, whatever their
    // codes are. With fewer fields, the places stay empty.
    const [purity, netweight] = readRemark(line.salesperson_remark).fields;
    return fill(
      htmlIn(extra, 'group_row') || GROUPED_ROW,
      valuesOf({
        product_code: line.product_code,
        product_name: line.product_name,
        quantity: line.quantity,
        unit_uom: line.unit_uom,
        purity: purity?.value,
        netweight: netweight?.value,
        unit_price: money(line.unit_price),
        sub_total: money(line.sub_total),
      }),
      ...document,
    );
  });
  const sum = html`<tr>${Array.from({ length: 6 }, () => html`<td></td>`)}<td>TOTAL</td><td>${total}</td></tr>`;
  const title = String(extra.group_title ?? '');
  return fill(template, valuesOf({ title, mitem_line: [...rows, sum] }), ...document);
};

/** The payment that was taken with the document. */
export const paymentValues = ({ printed: { payment } }: PdfContext, amountText = money): Values => {
  // Method and place of receipt come from the first detail only, while the amounts are those of
  // the whole payment.
  const [detail] = payment?.payment_dtl ?? [];
  // An empty map stands for "no payment"; `officePdf` checks its size before showing the block.
  return payment
    ? valuesOf({
        payment_id: payment.payment_id,
        method: detail?.payment_method || '-',
        amount: amountText(payment.payment_amount),
        outstanding: amountText(payment.outstanding_amount),
        received_in: detail?.payment_received_in,
      })
    : new Map();
};
