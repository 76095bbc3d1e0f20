/*
 * Turns document lines into the rows, heights and quantities from which pages are built. Each line
 * gives a row of its own, unless it is hidden, followed by one for each member. Values come from
 * several sources, such as the product, the variants, the remark and the stored line, and are
 * listed in order of rank because the first value of a key counts. A counter runs through all
 * lines and members in printing order, so they must be handled one after another. Values are also
 * offered under the line's position for use outside the rows.
 */
import { takesMoneyOffMembers } from '@/documents/lines/lineAmount';
import { membersInAll } from '@/documents/lines/memberTotals';
import { readRemark, remarkText } from '@/documents/lines/remark';
import type { LoadedLine } from '@/documents/records';
import {
  API_DiscountPercentType,
  TAG_CATALOG,
  TAG_FOC,
  TAG_GROUP,
  TAG_PACKAGE,
} from '@/foundation/constants/values';
import { discountKind } from '@/foundation/discounts/kinds';
import { decimalIfExists } from '@/foundation/helper/moneyTexts';
import { sumQuantities } from '@/foundation/helper/numbers';
import { excludeSst } from '@/foundation/helper/tax';
import { flags, isOn } from '@/foundation/state/flags';
import { bare } from './figures';
import { type Content, describedText, onlyIf } from './html';
import { type Child, isFree } from './lineFigures';
import { firstOfEach, memberEntries, recordEntries, safeText } from './pagedText';
import type { PdfContext } from './pdfContext';
import { readRecord } from './recordValues';
import { type Values, valuesOf } from './template';

/** The lines of a document on pages with a fixed number of rows. */

export interface PagedLine {
  /** The printed rows of the line and its members. */
  readonly rows: readonly Values[];
  /** The number of rows that the line takes on the page, printed or not. */
  readonly height: number;
  /** The quantity of the line, unless its name is hidden, and of its members and free goods. */
  readonly pieces: number;
  /** The line's values for use elsewhere on the page. */
  readonly placed: Values;
}

const GROUPS: readonly unknown[] = [TAG_GROUP, TAG_CATALOG, TAG_PACKAGE];

/**
 * The position gives the key, and anything not above zero is left empty: 10, 0 and null give
 * `discount_1` "10%" and empty texts for the other two.
 */
const discounts = (values: readonly (number | null | undefined)[], sign = '%') =>
  Object.fromEntries(
    values.map((value, place) => [`discount_${place + 1}`, Number(value) > 0 ? `${value}${sign}` : '']),
  );

/**
 * A discount that isn't a percentage has one amount, printed without a sign; the other two places
 * stay empty.
 */
const lineDiscounts = (line: LoadedLine) =>
  line.discount_method === API_DiscountPercentType
    ? discounts([line.discount_1, line.discount_2, line.discount_3])
    : discounts([line.discount_1, 0, 0], '');

/**
 * The form of discount makes no difference here: all three use the same texts.
 */
const LINE_DISCOUNTS = { value: lineDiscounts, percentages: lineDiscounts, text: lineDiscounts };

const lineTexts = (
  line: LoadedLine,
  count: number,
  context: PdfContext,
): Readonly<Record<string, Content>> => {
  const { switches, products, taxedAmountOf } = context;
  const product = products.get(line.product_code ?? '');
  // The product's current texts are preferred; the line's own are used when the product isn't
  // found.
  const source = product ?? line;
  const taxed = taxedAmountOf(line);
  // The tax contained in the subtotal, as opposed to `taxed`, which adds tax to it. If 6 is
  // contained in a subtotal of 106, the excluded amounts are 6 and 100.
  const within = isOn(flags.apr_has_tax_incl) ? excludeSst(line.sub_total, product?.sst_amount) : 0;
  const hasWithin = isOn(flags.apr_has_tax_incl) && Boolean(product?.sst_amount);
  const name = safeText(source.product_name);
  return {
    product_code: switches.p_code ? safeText(line.product_code) : '',
    product_name: line.is_exchange ? `${name} [EXCHANGE]` : name,
    product_remark: switches.p_remark ? safeText(source.product_remark) : '',
    product_desc: switches.p_desc ? describedText(source.product_desc) : '',
    salesperson_remark: switches.p_sp_remark ? safeText(remarkText(line.salesperson_remark)) : '',
    index_counter: count,
    quantity: decimalIfExists(line.quantity),
    unit_price: bare(line.unit_price),
    ...LINE_DISCOUNTS[discountKind().form](line),
    unit_uom: safeText(line.unit_uom),
    sub_total: bare(line.sub_total),
    sst_amount: bare(taxed - line.sub_total),
    sst_sub_total: bare(taxed),
    excluded_sst_amount: onlyIf(hasWithin, bare(within)),
    excluded_sst_subtotal: onlyIf(
      isOn(flags.apr_has_tax_incl),
      bare(line.sub_total - (hasWithin ? within : 0)),
    ),
  };
};

const childTexts = (
  line: LoadedLine,
  child: Child,
  { switches, products }: PdfContext,
): Readonly<Record<string, Content>> => {
  // Name and description fall back to those stored with the member if the product is missing; the
  // remark has no such fallback.
  const product = products.get(child.child_code ?? '');
  return {
    product_code: switches.c_code ? safeText(child.child_code) : '',
    product_name: safeText(product?.product_name ?? child.child_name),
    product_desc: switches.c_desc ? describedText(product?.product_desc ?? child.child_desc) : '',
    product_remark: safeText(product?.product_remark),
    quantity: decimalIfExists(child.child_qty),
    unit_price: bare(child.child_unit_price),
    unit_uom: safeText(child.child_uom),
    ...discounts(
      [child.child_disc_1, child.child_disc_2, child.child_disc_3],
      takesMoneyOffMembers(line) ? '' : '%',
    ),
    salesperson_remark: switches.c_remark ? safeText(child.child_remark) : '',
  };
};

/**
 * Puts a position before each key, so `quantity` of the third entry becomes `2.quantity`.
 */
const placed = (place: number, entries: readonly [string, Content][]): [string, Content][] =>
  entries.map(([key, value]) => [`${place}.${key}`, value]);

export const pagedLines = (context: PdfContext, lines: readonly LoadedLine[]): readonly PagedLine[] => {
  const { hide_group_name, hide_zero_qty } = context.switches;
  // Shared by all lines and changed while mapping, so each number depends on the lines before it.
  let count = 0;
  return lines.map((line, place) => {
    const isGroup = GROUPS.includes(line.parent);
    const isHidden = hide_group_name && isGroup;
    // A group with a hidden name takes no number, which leaves it for its members. This must come
    // before the texts are made, since they include the number.
    if (!isHidden) count += 1;
    const said = lineTexts(line, count, context);
    const texts = [...valuesOf(said)];
    // `sst_amount` is the product's tax rate, not the line's tax. Its stock and serial numbers have
    // quantities, too.
    const product = recordEntries(context.products.get(line.product_code ?? '')).filter(
      ([key]) => key === 'sst_amount' || !Object.hasOwn(said, key),
    );
    const entered = readRemark(line.salesperson_remark).fields.map(({ code, value }): [string, Content] => [
      code,
      safeText(value),
    ]);
    // Variants without a quantity are removed before positions are given, so quantities of 0, 2
    // and 3 leave two variants at positions 0 and 1.
    const variants = line.attributes
      .filter(({ attribute_quantity }) => attribute_quantity !== 0)
      .flatMap((variant, at) => placed(at, memberEntries(variant)));
    // Serial entries rank above the line's texts, so their quantity would replace the line's if it
    // weren't removed.
    const serials = memberEntries(readRecord(line.serial_no) ?? {}).filter(([key]) => key !== 'quantity');
    // The order matters: the first value of a key counts, which leaves the raw fields of the line
    // to fill what the others don't provide.
    const own = [
      ...product,
      ...variants,
      ...serials,
      ...texts,
      ...placed(place, entered),
      ...recordEntries(line),
    ];

    // Free goods count as part of their line, so the members of such a line get no numbers of
    // their own.
    const isWholeLine = line.parent === TAG_FOC || line.children.some((child) => isFree(child.child_remark));
    const children = membersInAll(line);
    const members = children.map((child): Values => {
      // With group names hidden, a plain line, a group of two members and another plain line are
      // numbered 1, then 2 and 3, then 4.
      const isNumbered = hide_group_name && !isWholeLine;
      if (isNumbered) count += 1;
      // When a line is left out for its zero quantity, its members show the line's number instead:
      // both members of a third line print 3.
      const isCounted = isNumbered || (hide_zero_qty && line.quantity === 0);
      // Under a group whose name is shown, members print no amount of their own. The texts made
      // here rank above the raw fields of the product and the member.
      return firstOfEach([
        ...valuesOf({
          ...childTexts(line, child, context),
          sub_total: onlyIf(!isGroup || hide_group_name, bare(child.child_total)),
          index_counter: isCounted ? count : '',
        }),
        ...recordEntries(context.products.get(child.child_code ?? '')),
        ...recordEntries(child),
      ]);
    });
    // Hiding a line affects its own row, not its members' rows.
    const isShown = !isHidden && !(hide_zero_qty && line.quantity === 0);
    // A line of 2 with members of 4 and 2 counts 8 pieces, or 6 if its name is hidden. In
    // `placed`, the fields entered in the remark rank first.
    return {
      rows: isShown ? [firstOfEach(own), ...members] : members,
      height: 1 + members.length,
      pieces: sumQuantities([isHidden ? 0 : line.quantity, ...children.map((child) => child.child_qty ?? 0)]),
      placed: firstOfEach(placed(place, [...entered, ...product, ...texts, ...recordEntries(line)])),
    };
  });
};
