/*
 * Builds the message that lists what to check in a document or in the bundles of an order. Both
 * exported functions collect codes by reason and pass them to `linesToCheckText`, which makes a
 * paragraph for each reason that has codes and joins them with blank lines. An empty result means
 * that there is nothing to tell, and callers rely on that to stay silent. A product that is no
 * longer sold is left out of the price paragraph, so it isn't named twice.
 */
import { bundleLines } from '@/documents/bundles/bundleLines';
import { itemsAtOtherPrices } from '@/documents/bundles/bundlePrices';
import type { Unfit } from '@/documents/changeCustomer';
import { unsoldLines } from '@/documents/lines/unsoldLines';
import type { CartListObj } from '@/documents/records';
import type { ChosenCustomer, WorkingDocument } from '@/documents/workingDocument';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { linesAtOtherPrices } from '@/products/entry/otherPrices';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** What the user should check after a document got another customer, or lines of another document. */

const REASONS = {
  en: {
    invoice: 'Choose an invoice of @customer for @count returns.',
    project: 'Removed from @count items: the project of another customer.',
    paid: 'Paid online by another customer. These payments stay theirs.',
    linked:
      'Another customer can still pay by link, so these payments stay theirs. If nobody will pay, delete them in Saved Payment.',
    unsold: 'No longer sold: @count items.',
    price: "@count items at other prices than @customer's. Check them before you save.",
  },
  zh: {
    invoice: '请为 @count 项退货选择 @customer 的发票。',
    project: '已从 @count 项产品移除其他客户的项目。',
    paid: '其他客户已在网上付款，这些款项仍属于该客户。',
    linked: '其他客户仍可通过链接付款，因此这些款项仍属于该客户。如不会支付，请在“已保存的收款”中删除。',
    unsold: '有 @count 项产品已停售。',
    price: '有 @count 项产品的价格不是 @customer 的价格，保存前请检查。',
  },
} as const;

/**
 * Taken from the English texts, whose key order is also the order of the paragraphs.
 */
type Reason = keyof typeof REASONS.en;

const text = ownTexts<Reason>(REASONS);

/**
 * Limits the names, not the count: for 12 codes the text says 12, names ten and ends with " …".
 */
const MOST_NAMED = 10;

const paragraph = (reason: Reason, codes: readonly string[], customer: string): string => {
  const others = codes.length > MOST_NAMED ? ' …' : '';
  return `${text(reason, { count: codes.length, customer })}\n${codes.slice(0, MOST_NAMED).join(', ')}${others}`;
};

/**
 * Keeps one entry per line, even for repeated or missing codes, because the length of the list is
 * the count in the text.
 */
const codesOf = (lines: readonly { readonly product_code?: string | null }[]): readonly string[] =>
  lines.map(({ product_code }) => product_code ?? '');

/** Names the lines by reason; "" when there are none. */
const linesToCheckText = (
  codes: { readonly [Name in Reason]?: readonly string[] },
  customer: string,
): string =>
  (Object.keys(REASONS.en) as Reason[])
    .flatMap((reason) => {
      // A reason that is absent and one with an empty list are treated alike: neither gets a
      // paragraph.
      const found = codes[reason] ?? [];
      return found.length > 0 ? [paragraph(reason, found, customer)] : [];
    })
    .join('\n\n');

/** The same for the bundles of an order. */
export const bundlesToCheckText = (
  db: CompanyStore,
  { cust_code, cust_name }: Pick<ChosenCustomer, 'cust_code' | 'cust_name'>,
  bundles: Row<'order_table'>['event_items'],
): string => {
  // `unsoldLines` works on lines, so the bundles are first turned into those of an order without a
  // number.
  const unsold = codesOf(unsoldLines(db, bundleLines({ order_id: '', event_items: bundles })));
  const others = codesOf(itemsAtOtherPrices(db, cust_code, bundles));
  // Compares by product code, so an unsold product is dropped here wherever it occurs in the
  // bundles.
  const price = others.filter((code) => !unsold.includes(code));
  return linesToCheckText({ unsold, price }, cust_name || cust_code);
};

/** The same for a document that lost what was `unfit` for its customer. */
export const documentToCheckText = (
  db: CompanyStore,
  document: WorkingDocument,
  unfit?: Partial<Unfit>,
): string => {
  const { cust_code, cust_name } = document.customer();
  const unsold = unsoldLines(db, document.lines());
  // Compares by `cart_id`, which tells apart two lines of the same product. With no unsold lines,
  // `every` is true and all lines at other prices stay.
  const isSold = ({ cart_id }: CartListObj) => unsold.every((line) => line.cart_id !== cart_id);
  const codes = {
    invoice: codesOf(unfit?.invoice?.map(({ line }) => line) ?? []),
    project: codesOf(unfit?.project?.map(({ line }) => line) ?? []),
    paid: unfit?.paid?.map(({ id }) => id),
    linked: unfit?.linked,
    unsold: codesOf(unsold),
    price: codesOf(linesAtOtherPrices(db, document).filter(isSold)),
  };
  return linesToCheckText(codes, cust_name || cust_code);
};
