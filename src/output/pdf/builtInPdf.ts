/*
 * Lays a document out as HTML for the PDF converter: letterhead or seller's details, a table of
 * document data, the lines with their totals, and a signature. builtInPdf builds header, body and
 * footer from one PdfContext and fills them into a template. Within body, lineRow and childRow
 * share a running number, so rows must be built in print order. Switches decide which texts and
 * rows appear, while restrictions blank figures but leave their columns in place.
 */
import { addressText, customerAddress } from '@/documents/addresses';
import { membersInAll } from '@/documents/lines/memberTotals';
import { remarkText } from '@/documents/lines/remark';
import type { LoadedLine } from '@/documents/records';
import { PDF_HTML } from '@/foundation/constants/templates';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { stripUnwantedString } from '@/foundation/helper/text';
import { flags, isOn } from '@/foundation/state/flags';
import { documentHeading } from '../printer/documentHeading';
import type { PdfSource } from './convert';
import { money } from './figures';
import { type Content, describedText, type Html, html, inLines, itemText, onlyIf } from './html';
import { type Child, childDiscount, isParent, lineDiscount } from './lineFigures';
import type { PdfContext } from './pdfContext';
import { fill, valuesOf } from './template';

/** The app's own layout of a document, for companies without a template. */

const picture = (base64: string): Content =>
  onlyIf(
    base64,
    html`<p style="margin:4px 0"><img src="data:image/png;base64,${base64}" alt="" style="width:100%;height:62px;object-fit:contain"></p>`,
  );

/** The seller's details, shown where the company has no letterhead. */
const sender = ({ company }: PdfContext['printed']): Html =>
  html`<p style="font-size:20px;font-weight:bold">${company.name}</p><p>${[company.address, company.zipcode, company.city, company.state].join(' ').trim()}</p><p>${[company.phone, company.email].join(' ').trim()}</p>`;

/**
 * Only the date part counts: "2026-03-05 14:30" is cut at the space to "2026-03-05", and a missing
 * time is passed on as undefined.
 */
const dayOf = (time: string | null | undefined): string => getDisplayDate(time?.split(' ')[0], true);

/**
 * Makes addresses comparable despite spacing and case: "12 Main St" and "12main st" both become
 * "12mainst".
 */
const letters = (text: string): string => text.replace(/\s/g, '').toLowerCase();

const header = ({ printed, switches, header: letterhead }: PdfContext): Html => {
  const { document, customer, branch } = printed;
  // Both fall back to 'N/A', so with neither address known they compare equal and the shipping row
  // is dropped.
  const [bill, ship] = (['billing', 'shipping'] as const).map(
    (kind) => addressText(customer ?? {}, customerAddress[kind].lines) || 'N/A',
  ) as [string, string];
  // Missing address lines join as empty text; whether the row is shown depends on the first line
  // alone.
  const site = [1, 2, 3, 4].map((line) => branch?.[`shipping_address${line}` as 'shipping_address1']);
  const { cust_name, branch_name, order_date, order_delivery_date, order_delivery_note } = document;
  // An entry without a third value is shown, since the filter below defaults it to true.
  const rows: readonly (readonly [label: string, text: Content, wanted?: unknown])[] = [
    ['Document ID :', document.order_id],
    ['Customer Name :', branch_name ? `${cust_name} (${branch_name})` : cust_name],
    ['Billing Address :', bill],
    ['Shipping Address :', ship, letters(bill) !== letters(ship)],
    ['Branch Address :', site.join(' ').trim(), Boolean(branch?.shipping_address1)],
    ['Created Date:', dayOf(order_date)],
    ['Delivery Date:', dayOf(order_delivery_date), switches.del_date],
    ['Delivery Note:', order_delivery_note || 'N/A', switches.del_note],
  ];
  const title = html`<p style="margin:4px 0;font-size:18px;font-weight:bold">${documentHeading(document.doc_type)}</p>`;
  return html`${letterhead ? picture(letterhead) : sender(printed)}${title}<table style="margin-bottom:8px">${rows
    .filter(([, , wanted = true]) => wanted)
    .map(
      ([label, text]) =>
        html`<tr${onlyIf(label.includes('Address'), html` style="height:50px"`)}><td style="width:20%">${label}</td><td style="width:80%">${text}</td></tr>`,
    )}</table>`;
};

/**
 * Widths are percentages that add up to 100. The position counts too: alignment goes by it, and
 * the totals rows span the first four columns.
 */
const COLUMNS = [
  ['No', 5],
  ['Description', 30],
  ['Qty', 10],
  ['Unit Price', 18],
  ['Discount', 19],
  ['Sub Total', 18],
] as const;

/** Figures are aligned right. */
const alignment = (column: number): string => (column < 2 ? 'left' : 'right');

const cell = (content: Content, column: number): Html =>
  html`<td style="border:1px solid #000;padding:4px;overflow-wrap:break-word;text-align:${alignment(column)}">${content}</td>`;

const row = (cells: readonly Content[]): Html => html`<tr>${cells.map(cell)}</tr>`;

const body = (context: PdfContext): Html => {
  const { printed, switches, restrictions } = context;
  // A restricted figure leaves its cell empty instead of removing it, so the row keeps its six
  // cells.
  const unless = (name: string, content: Content): Content => onlyIf(!restrictions.includes(name), content);
  const figures = (quantity: string, price: number | null, discount: string, total: number | null) => [
    unless('sub_quantity', quantity),
    unless('unit_price', money(price)),
    discount,
    unless('sub_total', money(total)),
  ];
  let count = 0;

  const lineRow = (line: LoadedLine): Content => {
    count += 1;
    const isHidden = switches.hide_group_name && isParent(line);
    if (isHidden) count -= 1;
    if (isHidden || (switches.hide_zero_qty && line.quantity === 0)) return '';
    const code = switches.p_code ? itemText(line.product_code) : '';
    const notes = inLines([
      switches.p_desc ? describedText(line.product_desc) : '',
      switches.p_remark ? itemText(stripUnwantedString(line.product_remark)) : '',
      switches.p_sp_remark ? itemText(remarkText(line.salesperson_remark)) : '',
    ]);
    // A parent gets four empty cells, as its members carry the figures in their own rows.
    return row([
      count,
      html`<i>${code}${onlyIf(code, ' - ')}${itemText(line.product_name)}</i><p>${notes}</p>`,
      ...(isParent(line)
        ? ['', '', '', '']
        : figures(`${line.quantity} ${line.unit_uom}`, line.unit_price, lineDiscount(line), line.sub_total)),
    ]);
  };

  const childRow =
    (line: LoadedLine) =>
    (child: Child): Content => {
      const isNumbered = switches.hide_group_name && isParent(line);
      if (isNumbered) count += 1;
      // With both switches on, a member may carry the same text twice. For a line with hasFoc the
      // Set below reduces FOC, FOC to one; members of other lines keep both.
      const notes = [
        switches.c_desc ? describedText(child.child_desc) : '',
        switches.c_sp_remark ? itemText(stripUnwantedString(child.child_remark)) : '',
      ];
      // For free goods, both are "FOC".
      const shown = line.hasFoc ? [...new Set(notes)] : notes;
      return row([
        isNumbered ? count : '',
        html`<i>${inLines([switches.c_code ? itemText(child.child_code) : '', itemText(child.child_name)])}</i><p>${inLines(shown)}</p>`,
        ...figures(
          `${child.child_qty} ${child.child_uom ?? ''}`,
          child.child_unit_price,
          childDiscount(line, child),
          child.child_total,
        ),
      ]);
    };

  // The inner array is evaluated from left to right, so lineRow moves count before childRow uses
  // it for the same line.
  return html`<table style="table-layout:fixed;border-collapse:collapse"><thead><tr>${COLUMNS.map(
    ([title, width], column) =>
      html`<th style="width:${width}%;border:1px solid #000;padding:4px;text-align:${alignment(column)}">${title}</th>`,
  )}</tr></thead><tbody>${printed.lines.map((line) => [lineRow(line), membersInAll(line).map(childRow(line))])}${totals(context)}</tbody></table>${signed(context)}`;
};

const signed = ({ signature, now }: PdfContext): Content =>
  onlyIf(
    signature,
    html`<p style="margin-top:24px;break-inside:avoid"><img src="${signature}" alt="" style="height:120px"><br>Customer Signature, ${getDisplayDate(now)}</p>`,
  );

/** The same totals as on the receipt. */
const totals = ({ printed, restrictions }: PdfContext): Content => {
  const { net, tax, rounding, due } = printed.totals;
  // Either tax flag brings in the net and tax rows and renames the last row. With 130.05 net and
  // 8.60 tax it reads Amount Due 138.65; without tax it is just Total.
  const hasTax = isOn(flags.apr_has_tax) || isOn(flags.apr_has_tax_incl);
  const rows: readonly (readonly [label: string, amount: number, wanted: boolean])[] = [
    ['Net Total', net, hasTax],
    ['Sales Tax', tax, hasTax],
    ['Rounding Adj.', rounding, isOn(flags.app_bt_rounding)],
    [hasTax ? 'Amount Due' : 'Total', due, true],
  ];
  // A restricted grand total hides every amount in these rows, net and tax included, but keeps the
  // labels.
  const isSecret = restrictions.includes('grand_total');
  return rows
    .filter(([, , wanted]) => wanted)
    .map(
      ([label, amount]) =>
        html`<tr><td colspan="4"></td>${cell(html`<b>${label}</b>`, 4)}${cell(isSecret ? '-' : money(amount), 5)}</tr>`,
    );
};

/**
 * A template in context.templates.main takes precedence over PDF_HTML. The document number comes
 * last in the name, where it survives when convert shortens a long name from the front.
 */
export const builtInPdf = (context: PdfContext): PdfSource => ({
  html: fill(
    context.templates.main || PDF_HTML,
    valuesOf({ header: header(context), body: body(context), footer: picture(context.footer) }),
  ).html,
  fileName: `${context.client.toUpperCase()}-${context.printed.document.order_id}`,
});
