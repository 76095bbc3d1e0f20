/*
 * Turns a cart line and its members into the strings that the rows display. Titles and info depend
 * on the fields the salesperson chose, and badges on the document type and the restrictions.
 * Missing data ends up as an empty string or an empty list, so rows can skip it without checks of
 * their own. The row height estimate counts the results of lineTitles and infoOf, so a change in
 * how many texts they return also changes where a long list opens.
 */
import { takesMoneyOffMembers } from '@/documents/lines/lineAmount';
import { batchName, recordOf, serialOf } from '@/documents/lines/lineRecords';
import { remarkText } from '@/documents/lines/remark';
import type { CartListObj } from '@/documents/records';
import {
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PDESC,
  PREF_SEARCH_PNAME,
  PREF_SEARCH_PREMARK,
} from '@/foundation/constants/preferenceValues';
import { CREDIT } from '@/foundation/constants/values';
import type { LineDiscounts } from '@/foundation/discounts/discountKind';
import { discountKind } from '@/foundation/discounts/kinds';
import { percentText } from '@/foundation/discounts/percentages';
import { stripHTML } from '@/foundation/helper/html';
import { shownAmount, withoutSign } from '@/foundation/helper/moneyTexts';
import { strcmp } from '@/foundation/helper/sort';
import { joinedTexts } from '@/foundation/helper/text';
import { hasContent } from '@/foundation/helper/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { badgeText } from './badgeTexts';

/** The texts in the rows of the cart. */

type Child = CartListObj['children'][number];

/**
 * The numbered title, such as "3 . Green tea". If codes are shown, the code comes first and the name below
 * it.
 */
export const lineTitles = (line: CartListObj, place: number, fields: readonly string[]): string[] => {
  const name = line.product_name ?? '';
  // Without any chosen field the name is shown, so a row has at least one title.
  const shown = fields.length > 0 ? fields : [PREF_SEARCH_PNAME];
  const numbered = (text: string): string => joinedTexts([String(place + 1), text.trim()]);
  if (!shown.includes(PREF_SEARCH_PCODE)) return [numbered(name)];
  // The number goes on the first title only: "3 . TEA", then "Green tea".
  return [numbered(line.product_code ?? ''), ...(shown.includes(PREF_SEARCH_PNAME) ? [name] : [])];
};

/** The description and remarks that the salesperson chose to see. */
export const infoOf = (line: CartListObj, fields: readonly string[]): string[] => {
  const description = fields.includes(PREF_SEARCH_PDESC) ? stripHTML(line.product_desc) : '';
  const remark = fields.includes(PREF_SEARCH_PREMARK) ? (line.product_remark ?? '') : '';
  const own = [description, remark].filter((text) => text !== '');
  // If neither code nor name is chosen, the name still takes the title's place, and the first of
  // the own texts gives way to it. With description and remark chosen, only the remark is left.
  const hasTitle = fields.includes(PREF_SEARCH_PCODE) || fields.includes(PREF_SEARCH_PNAME);
  // Added after the cut, so the salesperson's remark isn't dropped by it.
  const texts = [...(hasTitle ? own : own.slice(1)), remarkText(line.salesperson_remark)];
  // A remark that equals another text is shown once, which also keeps the texts usable as keys in
  // the row.
  return [...new Set(texts.filter((text) => text !== ''))];
};

/** All three discounts in order: "10/5/0". */
export const inSteps = (discounts: readonly number[]): string => discounts.join('/');

/** Such as "(10%)"; "" without a discount. */
export const discountOf = (line: LineDiscounts, join?: typeof inSteps): string => {
  // A mixed discount such as "10%+5" is shown as entered and takes precedence over the separate
  // steps. The join matters only for those steps.
  const text = line.mix_discount || discountKind().text(line, join);
  // An empty text is returned as it is, so that no bare brackets appear.
  return text && `(${text})`;
};

/**
 * Follows the same precedence as discountOf, but reads the member's own fields and lets the parent
 * line decide between money and percent.
 */
export const childDiscountOf = (line: Pick<CartListObj, 'parent'>, child: Child): string => {
  const { child_mix_discount } = child;
  // parseInt reads just the leading number: "10+5" counts as 10 and is shown, "0+5" counts as 0
  // and falls through to the steps.
  if (child_mix_discount && Number.parseInt(child_mix_discount, 10) !== 0) return `(${child_mix_discount})`;
  // Null, missing and non-numeric steps become 0.
  const discounts = [child.child_disc_1, child.child_disc_2, child.child_disc_3].map(
    (value) => Number(value) || 0,
  );
  if (discounts[0] === 0) return '';
  // Money off uses the first step alone, while percentages join the steps: 10, 5 and 0 give
  // "(10%+5%)".
  return takesMoneyOffMembers(line) ? `(${withoutSign(discounts[0])})` : `(${percentText(discounts)})`;
};

export interface Badge {
  /**
   * Also the name of a style in LineBadges, so a new kind needs colours there.
   */
  readonly kind: 'error' | 'warning' | 'success';
  readonly text: string;
}

/** A return doesn't have to refer to an invoice. */
const returnText = (line: CartListObj): string => {
  const { invoice_code, invoice_details } = recordOf(line, 'return_item');
  // Without a list of invoice details the badge just says that it is a return.
  if (!Array.isArray(invoice_details)) return badgeText('is_return');
  // One text for each detail: quantities 2 and 3 become "QTY 2+QTY 3".
  const quantities = invoice_details.map(({ quantity }) =>
    badgeText('quantity', { quantity: String(quantity ?? '') }),
  );
  return badgeText('invoice', { code: String(invoice_code), quantities: quantities.join('+') });
};

/** In a sale, a returned line counts towards the credit note instead of the total. */
const creditBadge = (line: CartListObj, documentType: string, restrictions: readonly string[]): Badge[] => {
  // A credit document gets no such badge; elsewhere a subtotal of 7 gives "Credit Note: RM7.00" in
  // English.
  if (documentType === CREDIT) return [];
  const { credit } = currentLanguage.language();
  const isHidden = restrictions.includes('sub_total');
  return [{ kind: 'error', text: isHidden ? credit : `${credit}: ${shownAmount(line.sub_total)}` }];
};

/**
 * Gives a list of one badge, or an empty list without a text, so that callers can spread the
 * result unconditionally.
 */
const labelled = (
  kind: Badge['kind'],
  label: 'project' | 'batch' | 'serial' | 'warehouse' | 'length',
  text: string | undefined,
): Badge[] => (text ? [{ kind, text: badgeText(label, { text }) }] : []);

const project = (line: CartListObj) =>
  labelled('success', 'project', recordOf(line, 'project_no').project_desc);
const batch = (line: CartListObj) => labelled('warning', 'batch', batchName(recordOf(line, 'batch_no')));
const warehouse = (line: CartListObj) => labelled('success', 'warehouse', line.warehouse_code ?? '');

/** The badges of a line with members or free goods. */
export const treeBadgesOf = (line: CartListObj): Badge[] => [
  ...project(line),
  ...batch(line),
  ...warehouse(line),
];

/**
 * The order here is the order on screen, with the return and its credit first. Several badges can
 * apply to one line.
 */
export const badgesOf = (
  line: CartListObj,
  documentType: string,
  restrictions: readonly string[] = [],
): Badge[] => {
  // Without a formatted length there is no badge, even if a converted one exists. Otherwise both
  // go into one text, such as "Length: 3' Converted: 0.91".
  const { formatted, converted } = recordOf(line, 'unit_length');
  return [
    ...(line.is_return
      ? [{ kind: 'error', text: returnText(line) } as const, ...creditBadge(line, documentType, restrictions)]
      : []),
    ...(line.is_dob ? [{ kind: 'warning', text: badgeText('is_dob') } as const] : []),
    ...(line.is_exchange ? [{ kind: 'error', text: badgeText('is_exchange') } as const] : []),
    ...project(line),
    ...batch(line),
    ...labelled('warning', 'serial', serialOf(line)),
    ...warehouse(line),
    ...labelled(
      'error',
      'length',
      formatted && badgeText('converted', { length: formatted, feet: String(converted ?? '') }),
    ),
  ];
};

/** Such as "COLOUR RED x2", sorted by name. */
export const attributesOf = ({ attributes }: Pick<CartListObj, 'attributes'>): string[] =>
  [...attributes]
    .sort((a, b) => strcmp(a.attribute_name ?? '', b.attribute_name ?? ''))
    .map(
      ({ attribute_name, attribute_value, attribute_quantity }) =>
        `${`${attribute_name} ${attribute_value}`.toUpperCase()} x${attribute_quantity}`,
    );

/**
 * The code is added only if the salesperson chose to see codes; the name is passed in either way.
 */
export const childTitle = (child: Child, fields: readonly string[]): string =>
  joinedTexts([fields.includes(PREF_SEARCH_PCODE) ? child.child_code : '', child.child_name]);

/** A member's remark. Free goods have a "FOC" badge instead. */
export const childRemark = ({ child_remark }: Child): string =>
  hasContent(child_remark) ? (child_remark ?? '') : '';
