/*
 * Turns lines and their members into table rows of the back office's template. Each line yields a
 * set of cells for itself and one for each member; both kinds draw amounts from the same helper,
 * so restrictions and hidden zeros work alike for them. Once all the cells are known, the row
 * template is compiled once with every key that occurs and then applied to each set. The running
 * number is shared state, so lines and members must be handled in printing order.
 */
import { membersInAll } from '@/documents/lines/memberTotals';
import { readRemark, remarkText } from '@/documents/lines/remark';
import type { LoadedLine } from '@/documents/records';
import { shownAmount, trimCurrency, withoutSign } from '@/foundation/helper/moneyTexts';
import { fixed } from '@/foundation/helper/numbers';
import { stripUnwantedString } from '@/foundation/helper/text';
import { isObject } from '@/foundation/TypeChecks';
import { type Content, describedText, type Html, html, inLines, itemText, onlyIf } from './html';
import { type Child, childDiscount, isFree, isParent, lineDiscount } from './lineFigures';
import type { PdfContext } from './pdfContext';
import { isSet } from './pdfExtra';
import { readRecord } from './recordValues';
import { compile, type Values, valuesOf } from './template';

/** A document's lines in the back office's template, each followed by its members. */

type Cells = Readonly<Record<string, Content>>;

const CELL = 'border:1px solid #000;padding:4px';

/** Used where the back office has no row template. */
const BUILT_IN = `<tr><td style="${CELL}">@counter</td><td style="${CELL}">@product</td>
<td style="${CELL}">@quantity</td><td style="${CELL}">@price</td><td style="${CELL}">@discount</td>
<td style="${CELL};text-align:right">@sub_total</td></tr>`;

/**
 * A missing amount is printed as zero, without the currency.
 */
const amount = (value: number | null): string => trimCurrency(fixed(value ?? 0));

/**
 * Text that holds no record, or a record without the key, gives an empty string.
 */
const textIn = (json: unknown, key: string): string =>
  itemText((readRecord(json) as Record<string, unknown> | undefined)?.[key]);

/** The product fields that the back office offers and the user switched on, one per line. */
const customLine = (line: LoadedLine, { extra, switches, products }: PdfContext): Content => {
  const product = products.get(line.product_code ?? '');
  // Fields of a product that is unknown or doesn't have status 1 are not shown.
  if (product?.product_status !== 1 || !isObject(extra.product)) return '';
  const columns: Readonly<Record<string, unknown>> = { ...product };
  const texts = Object.entries(extra.product).flatMap(([column, entries]) => {
    const value = columns[column];
    const fields = Array.isArray(entries) ? entries.map((entry) => String(entry?.field || column)) : [];
    // If the column holds a record, each chosen field is read out of it. Otherwise the column's
    // own text is used for the field.
    return fields
      .filter((field) => switches.extra_udf[field])
      .map((field) => (readRecord(value) ? textIn(value, field) : itemText(value)));
  });
  return texts.filter(Boolean).map((text) => html`<p>${text}</p>`);
};

/** The values that lines and members have in common. */
const sharedCells = ({ restrictions, extra, taxedAmountOf }: PdfContext) => {
  const hidesZero = isSet(extra, 'hide_zero');
  // A restricted value is left blank here, unlike the document's totals, which show "-".
  const unless = (name: string, content: Content): Content => onlyIf(!restrictions.includes(name), content);
  return (
    goods: Parameters<typeof taxedAmountOf>[0],
    texts: { quantity: string; price: string; unit_price: number | null; sub_total: string },
  ): Cells => {
    // The tax is the difference between the taxed amount and the subtotal: 106 less 100 gives 6.
    // It is rounded before the comparison with zero, so a tiny floating-point remainder still
    // shows as "-".
    const total = taxedAmountOf(goods);
    const tax = fixed(total - (goods.sub_total ?? 0));
    return {
      quantity: unless('sub_quantity', texts.quantity),
      price: unless('unit_price', onlyIf(texts.unit_price || !hidesZero, texts.price)),
      sub_total: unless('sub_total', texts.sub_total),
      total: onlyIf(total || !hidesZero, shownAmount(total, true)),
      sst_amount: Number(tax) === 0 ? '-' : withoutSign(tax, true),
    };
  };
};

const lineCells = (line: LoadedLine, context: PdfContext): Cells => {
  const { switches, isSelfOrder } = context;
  const code = switches.p_code ? itemText(line.product_code) : '';
  // The name is shown until the user switches it off, while the code above needs its switch turned
  // on.
  const name = (switches.extra_udf.product_name ?? true) ? itemText(line.product_name) : '';
  // Self orders show the remark regardless of the switch.
  const remark = switches.p_sp_remark || isSelfOrder ? itemText(remarkText(line.salesperson_remark)) : '';
  const custom_line = customLine(line, context);
  const fields = readRemark(line.salesperson_remark).fields.map((field) => [field.code, field.value]);
  // The remark's fields are spread first, so a field whose code is "product" or "discount" can't
  // replace the real cell. Keys with an underscore let a template keep lines and members in
  // separate columns: a line leaves the child keys blank, and a member leaves the product keys
  // blank.
  return {
    ...Object.fromEntries(fields),
    product: html`<p>${onlyIf(code, html`<b class="leader_code">${code} - </b>`)}<span class="leader_name">${name}</span>${onlyIf(remark, html`<br><span class="remark">${remark}</span>`)}</p>${custom_line}`,
    description: switches.p_desc ? describedText(line.product_desc) : '',
    remark: switches.p_remark ? itemText(stripUnwantedString(line.product_remark)) : '',
    _product_code: code,
    _product_name: name,
    _child_code: '',
    _child_name: '',
    _quantity: line.quantity,
    _unit_uom: line.unit_uom,
    salesperson_remark: onlyIf(remark, `\n${remark}`),
    custom_line,
    discount: lineDiscount(line),
    project_desc: textIn(line.project_no, 'project_desc'),
    batch_desc: textIn(line.batch_no, 'batch_desc'),
  };
};

const childCells = (line: LoadedLine, child: Child, { switches }: PdfContext): Cells => {
  const code = switches.c_code ? itemText(child.child_code) : '';
  // A member's remark needs both switches, and unlike a line's it gets no exception for self
  // orders.
  const isShown = switches.c_remark && switches.c_sp_remark;
  const remark = isShown ? itemText(stripUnwantedString(child.child_remark)) : '';
  const name = html`<div class="child_code">${code}</div><div class="subname child_name">${itemText(child.child_name)}</div>`;
  // A remark that only marks free goods is dropped from `remark` but kept in `salesperson_remark`.
  return {
    product: name,
    description: switches.c_desc ? describedText(child.child_desc) : '',
    remark: isFree(remark) ? '' : remark,
    _product_code: '',
    _product_name: '',
    _child_code: code,
    _child_name: name,
    _quantity: '',
    _unit_uom: '',
    salesperson_remark: remark,
    custom_line: '',
    discount: childDiscount(line, child),
    project_desc: '',
    batch_desc: '',
  };
};

/** The rows of the lines and their members. `document` has the values of the whole document. */
export const officeRows = (
  context: PdfContext,
  template: string,
  lines: readonly LoadedLine[],
  document: readonly Values[],
): readonly Html[] => {
  const { hide_group_name, hide_zero_qty } = context.switches;
  const shared = sharedCells(context);
  let count = 0;
  const cells = lines.flatMap((line): Cells[] => {
    const isLeader = isParent(line);
    // Hiding applies only to packages and groups; their members then stand in the table as if they
    // were lines.
    const isHidden = hide_group_name && isLeader;
    if (!isHidden) count += 1;
    // A package's own quantity, price and subtotal stay blank because its members carry them.
    const unless = (text: string): string => (isLeader ? '' : text);
    // The later spreads win, so neither a remark field nor a line cell can replace the shared
    // amounts or the counter.
    const own = {
      ...lineCells(line, context),
      ...shared(line, {
        quantity: unless(`${line.quantity} ${line.unit_uom}`),
        price: unless(amount(line.unit_price)),
        unit_price: line.unit_price,
        sub_total: unless(amount(line.sub_total)),
      }),
      counter: count,
    };
    const members = membersInAll(line).map((child): Cells => {
      if (isHidden) count += 1;
      // Gives a member the shape of a line, so its tax is worked out in the same way. Missing
      // quantities and totals count as 0.
      const goods = {
        order_id: line.order_id,
        product_code: child.child_code,
        quantity: child.child_qty ?? 0,
        sub_total: child.child_total ?? 0,
      };
      return {
        ...childCells(line, child, context),
        ...shared(goods, {
          quantity: inLines([`${child.child_qty ?? 0} ${child.child_uom ?? ''}`]),
          price: withoutSign(child.child_unit_price, true),
          unit_price: child.child_unit_price,
          sub_total: withoutSign(child.child_total),
        }),
        counter: isHidden ? count : '',
      };
    });
    // With the switch for zero quantities on, a line of quantity 0 loses its own row, but its
    // members are still printed.
    return isHidden || (hide_zero_qty && line.quantity === 0) ? members : [own, ...members];
  });
  const values = cells.map(valuesOf);
  // Remark fields differ from line to line, so the keys are collected from all rows before the
  // template is compiled.
  const keys: Values = new Map(values.flatMap((each) => [...each]));
  const row = compile(template || BUILT_IN, keys, ...document);
  // Keys that only other lines have are left empty.
  const none: Values = new Map([...keys.keys()].map((key) => [key, '']));
  // The order matters: a row's own cells, then blanks, then document values. If only the first
  // line's remark has a certain field, the second line prints nothing there instead of picking up
  // a document value with the same key.
  return values.map((each) => row(each, none, ...document));
};
