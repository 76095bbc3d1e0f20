/*
 * Decides whether a priced entry may be saved, by passing it through an ordered list of checks. A
 * check hands the entry on, possibly changed, or ends the run with 'stay' or 'leave'. Refusals
 * show their own message before returning, so a caller only has to act on the verdict. Two checks
 * ask the user a question: one about missing stock, the other about a special price, whose
 * acceptance changes the entry for the checks after it.
 */
import { lineLimitMessage } from '@/documents/lines/lineLimitMessage';
import { trimCurrency } from '@/foundation/helper/moneyTexts';
import { fixed } from '@/foundation/helper/numbers';
import { MOST_TYPED } from '@/foundation/helper/typedFigure';
import { hasContent, isObjEmpty } from '@/foundation/helper/values';
import { ask, buttonText, type MessageKind, tell } from '@/foundation/messages';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn, runtime } from '@/foundation/state/flags';
import type { TextKey, Texts } from '@/foundation/texts/UiTexts';
import { isNewCustomer } from '@/server/writers/customers';
import { hasPrice } from '@/storage/readers/specialPrice';
import { isSameUnit } from '@/storage/readers/units';
import { pricedFields, quantityOf } from '../pricing/calculators';
import { offerCandidate } from '../pricing/priceCandidates';
import { tierFor, tierPrice, unitOf } from '../pricing/specialPriceTiers';
import { entryText } from './entryTexts';
import type { LineContext } from './lineEntry';
import { exceedsInvoice } from './markSteps';
import type { PricedEntry } from './pricedEntry';

/** Checks that run before a line is saved. */

/** The entry to save, 'stay' to let the user correct it, or 'leave' to discard it. */
type Verdict = PricedEntry | 'stay' | 'leave';

type Check = (entry: PricedEntry, context: LineContext, texts: Texts) => Verdict | Promise<Verdict>;

const refuseWith = (message: string, kind: MessageKind): Verdict => {
  tell(message, kind);
  return 'stay';
};

/**
 * Builds a check from a yes/no condition. The condition is awaited, so it may be synchronous or
 * ask the server, and an entry that passes is returned unchanged.
 */
const refuse =
  (
    text: TextKey,
    isRefused: (entry: PricedEntry, context: LineContext) => boolean | Promise<boolean>,
    kind: MessageKind = 'danger',
  ): Check =>
  async (entry, context, texts) =>
    (await isRefused(entry, context)) ? refuseWith(texts[text], kind) : entry;

const needsBatch = ({ restrictions }: LineContext): boolean => restrictions.includes('must_batch');

/** An existing larger quantity is allowed. */
const isImplausible = (entry: PricedEntry, { document, lineId }: LineContext): boolean => {
  const before = lineId === undefined ? 0 : (document.line(lineId)?.quantity ?? 0);
  // A line already above MOST_TYPED can be saved again or lowered, but not raised. For a new line
  // the earlier quantity is 0, so MOST_TYPED alone is the limit.
  return quantityOf(entry) > Math.max(MOST_TYPED, before);
};

/** The invoice determines the price and the quantity that can be returned. */
const invoice: Check = (entry) =>
  entry.awaitsInvoices && !entry.return_item.invoice_code
    ? refuseWith(entryText('awaits_invoices'), 'warning')
    : entry;

const length: Check = (entry) =>
  entry.isLengthWrong ? refuseWith(entryText('no_length'), 'warning') : entry;

const lineLimit: Check = (entry, { document, lineId }) => {
  // Only a new line adds to the document, so an existing one can still be edited when the limit is
  // reached.
  const refusal = lineId === undefined ? lineLimitMessage(document) : undefined;
  return refusal === undefined ? entry : refuseWith(refusal, 'danger');
};

const isInStock = (entry: PricedEntry, { product, warehouse }: LineContext): boolean => {
  const quantity = quantityOf(entry);
  // One stock row must cover the whole quantity, as rows aren't added up: for 10 pieces, rows of 6
  // and 5 fail, but a row with 4 available and 12 ready passes. A product without stock rows
  // fails.
  return (product.wh_stock ?? []).some(
    (stock) =>
      stock.wh_code === warehouse &&
      stock.active_status === 1 &&
      isSameUnit(stock.uom_name, entry.defUOM) &&
      Math.max(stock.available_st_qty ?? 0, stock.ready_st_qty ?? 0) >= quantity,
  );
};

const stock: Check = async (entry, context, texts) => {
  if (!isOn(flags.app_insufficient_qty) || isInStock(entry, context)) return entry;
  // Declining discards the entry instead of returning the user to it.
  return (await ask(texts.not_enough_stock, { yes: 'YES', no: buttonText('cancel') })) ? entry : 'leave';
};

const isFree = ({ is_dob, is_exchange }: PricedEntry): boolean => is_dob || is_exchange;

/** Returned goods keep the price at which they were sold. */
const hasFixedPrice = (entry: PricedEntry): boolean => isFree(entry) || entry.is_return;

/** Offers the special price for this quantity if the line has a different price. */
const specialPrice: Check = async (entry, context, texts) => {
  if (!isOn(flags.app_special_price) || !isOn(flags.app_special_price_prompt)) return entry;
  if (hasFixedPrice(entry)) return entry;
  // Offers without a price are dropped before the tier is chosen, so that they can't take the
  // place of one that has a price.
  const tier = tierFor(context.offers.filter(hasPrice), quantityOf(entry), entry.defUOM);
  const { unit_price } = pricedFields(entry);
  if (!tier) return entry;
  // Rounded before the comparison, because this same text is shown in the question and becomes the
  // new `unitPrice`.
  const offered = trimCurrency(fixed(tierPrice(tier)));
  if (Number(offered) === unit_price) return entry;
  const values: Readonly<Record<string, string>> = {
    '@asking_qty': String(tier.quantity || 1),
    '@uom': unitOf(tier) || entry.defUOM,
    '@product': context.product.product_name ?? '',
    '@currency': runtime.currency ?? '',
    '@offered_price': offered,
    '@current_price': trimCurrency(fixed(unit_price)),
  };
  // All placeholders are replaced in a single pass, so an '@' inside a product name isn't replaced
  // again. Unknown names stay as they are.
  const question = texts.replace_price.replace(/@[a-z]+(_[a-z]+)?/g, (name) => values[name] ?? name);
  const isTaken = await ask(question, { yes: texts.yes_caps, no: texts.no_caps }, texts.special_price);
  if (!isTaken) return entry;
  const { discounts } = offerCandidate(tier);
  // The offer's discounts come with its price, unless the user has entered a discount.
  return { ...entry, unitPrice: offered, ...(!entry.isDiscountChosen && discounts) };
};

/** Without price priority no price is suggested. A typed 0 is a price. */
const hasNoPrice = ({ unitPrice, displayUnitPrice }: PricedEntry): boolean =>
  unitPrice === '' && displayUnitPrice === '';

/**
 * Where the document type allows zero prices, a typed 0 passes but an empty price is still
 * refused. Free lines, exchanges and lines with a free quantity are exempt.
 */
const isForNothing = (entry: PricedEntry, { document }: LineContext): boolean =>
  (hasNoPrice(entry) || !rulesFor(document.type).allowsZeroPrices) &&
  !isFree(entry) &&
  entry.focItemQuantity === 0 &&
  pricedFields(entry).unit_price <= 0;

/** `apr_new_cust` is the date since which customers count as new. */
const isWatchedCustomer = async ({ custCode }: LineContext): Promise<boolean> => {
  const since = flags.apr_new_cust;
  const isWatched = isOn(flags.apr_cust_needed) && isOn(flags.apr_min_price) && hasContent(since);
  // The customer is looked up only if both flags are on and a date is set.
  return isWatched && isNewCustomer(custCode, String(since));
};

/** Whether a special price for this quantity allows this price. */
const isOffered = (entry: PricedEntry, { offers }: LineContext): boolean => {
  const { unit_price } = pricedFields(entry);
  // Each offer is tested by itself, so any reached offer can justify the price, not just the one
  // `tierFor` would pick from the whole list. With a minimum of 10 and an offer at 8, a price of
  // 8.5 passes and 7.5 doesn't.
  const reached = offers.flatMap((offer) => tierFor([offer], quantityOf(entry), entry.defUOM) ?? []);
  return reached.some((offer) => hasPrice(offer) && Number(fixed(tierPrice(offer))) <= unit_price);
};

/**
 * A price equal to the minimum passes. The customer lookup comes last, so it runs only for a price
 * that is too low and not already covered by `app_minimum_price`.
 */
const isTooCheap = async (entry: PricedEntry, context: LineContext): Promise<boolean> =>
  !hasFixedPrice(entry) &&
  pricedFields(entry).unit_price < entry.minPrice &&
  !isOffered(entry, context) &&
  (isOn(flags.app_minimum_price) || (await isWatchedCustomer(context)));

/**
 * The order matters: the line limit comes before the questions, so nobody is asked about a line
 * that can't be added, and the zero and minimum price checks come after `specialPrice`, so they
 * judge the price the user accepted.
 */
const CHECKS: readonly Check[] = [
  refuse('invalid_qty', isImplausible, 'warning'),
  length,
  invoice,
  refuse('sel_batch', (entry, context) => needsBatch(context) && isObjEmpty(entry.batch_no)),
  refuse(
    'neg_batch',
    (entry, context) => needsBatch(context) && Number(entry.batch_no.quantity ?? 0) < quantityOf(entry),
  ),
  lineLimit,
  stock,
  specialPrice,
  refuse('no_uom', (entry) => entry.defUOM === ''),
  refuse('zero_price_alert', isForNothing),
  refuse('quantity_not_more_outs', exceedsInvoice, 'warning'),
  refuse('na_sell', isTooCheap, 'warning'),
];

/** Runs the checks in order and stops at the first failure. */
export const checked = async (entry: PricedEntry, context: LineContext, texts: Texts): Promise<Verdict> => {
  let passed = entry;
  for (const check of CHECKS) {
    const verdict = await check(passed, context, texts);
    if (verdict === 'stay' || verdict === 'leave') return verdict;
    // Carries a changed entry forward. The caller must save the returned entry, not the one it
    // passed in, or an accepted special price is lost.
    passed = verdict;
  }
  return passed;
};
