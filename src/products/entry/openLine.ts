/*
 * Builds the context and the starting entry for a product or for a line that is already in the
 * document. The opener reads buyer, warehouse, price priority and settings once, then reads the
 * product's own data on each call, so that opening many lines doesn't repeat the shared reads. An
 * existing line gets its stored values back, while a new one starts from BLANK; both then pass
 * through withBestPrice. The customer is fixed when the opener is made, so a change of customer
 * needs a new opener.
 */
import { grossAmount } from '@/documents/lines/lineAmount';
import { recordOf } from '@/documents/lines/lineRecords';
import { readRemark } from '@/documents/lines/remark';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { PRICE_PRIORITY_ACTION } from '@/foundation/constants/keys';
import { PREF_LIST_PRICE, PRICE_PRIORITYLIST } from '@/foundation/constants/preferenceValues';
import { EDIT_ORDER, NOT_EXIST } from '@/foundation/constants/values';
import { discountKind, inPresentKind, offersDiscounts } from '@/foundation/discounts/kinds';
import { trimCurrency } from '@/foundation/helper/moneyTexts';
import { fixed } from '@/foundation/helper/numbers';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn } from '@/foundation/state/flags';
import { rowsOf } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import { usualWarehouseCode } from '@/storage/readers/ownWarehouses';
import { buyerOf, specialPrices, unitPrices } from '@/storage/readers/priceRows';
import { defaultDiscounts, hasPrice, offersFor } from '@/storage/readers/specialPrice';
import { isSameUnit } from '@/storage/readers/units';
import type { CompanyStore } from '@/storage/schema/tables';
import { discountFieldsOf, NO_DISCOUNTS } from '../pricing/discountFields';
import { offerCandidate, type PriorityPriceCandidate, priceOf, pricesNow } from '../pricing/priceCandidates';
import { entrySettings } from './entrySettings';
import { withBestPrice } from './entryState';
import type { LineContext, LineEntry } from './lineEntry';
import { priced } from './pricedEntry';
import { recalculated } from './udfEntry';
import { offeredVariants, totalQuantity } from './variants';

/** Opens a line for entry. All data is local, so it is read synchronously before the first render. */

/** A product, or an existing line of the document. */
export type ProductOrLine = Pick<LineContext['product'], 'product_code'> &
  Partial<Pick<CartListObj, 'cart_id' | 'product_name' | 'quantity'>>;

const priorityOf = (db: CompanyStore, owner: number): readonly string[] => {
  const arranged = rowsOf(db, owner)
    .where({ pref_name: PRICE_PRIORITY_ACTION, pref_active: true })
    .sort('pref_seq')
    .pick('pref_key');
  // An owner without active rows gets the built-in order instead of an empty list.
  return arranged.length > 0 ? arranged.map(({ pref_key }) => pref_key) : PRICE_PRIORITYLIST;
};

const restrictionsFor = (
  { type, mode }: WorkingDocument,
  product: LineContext['product'],
): readonly string[] => {
  const group = mode === EDIT_ORDER ? 'edit_product' : 'add_product';
  const isReplacement = isOn(flags.apr_disable_replacement) && Boolean(product.is_replacement);
  // A replacement product can have its price locked by the flag, in addition to what the
  // document's type and mode restrict.
  return [...rulesFor(type).restrictions(group), ...(isReplacement ? ['unit_price'] : [])];
};

/** A mixed discount has no separate first discount. */
const followsQuantity = (): boolean =>
  isOn(flags.on_qty_disc) && offersDiscounts() && discountKind().form !== 'text';

/**
 * The base of new and restored entries alike. Spreading copies only the outer object, so the
 * nested objects and lists are shared between entries and must be replaced, not changed in place.
 */
const BLANK: LineEntry = {
  unitPrice: '',
  quantityVal: '1',
  defUOM: '',
  priceUnit: '',
  ...NO_DISCOUNTS,
  focItemQuantity: 0,
  salesperson_remark: '',
  udfSelections: [],
  udfValues: {},
  project_no: {},
  batch_no: {},
  serial_no: {},
  warehouse_code: '',
  unit_length: {},
  attributes: [],
  is_dob: false,
  is_exchange: false,
  is_return: false,
  return_item: {},
  awaitsInvoices: false,
  priorityPriceInfo: [],
  userClicked: false,
  isDiscountChosen: false,
  isEntered: false,
  history: [],
};

/** Restores the entry of an existing line, with its own price instead of the current one. */
const entryOf = (line: CartListObj): LineEntry => {
  const remark = readRemark(line.salesperson_remark);
  const { attributes } = line;
  // The line's price is also its usualPrice, so emptying the price field brings it back unless a
  // special price applies for the quantity. With isDiscountChosen set, discountsInForce returns
  // the stored discounts instead of deriving current ones. If there are variants, their total
  // replaces the stored quantity.
  return {
    ...BLANK,
    unitPrice: trimCurrency(fixed(line.unit_price)),
    usualPrice: { price_type: '', price: line.unit_price, uom_name: line.unit_uom ?? '' },
    quantityVal: String(attributes.length > 0 ? totalQuantity(attributes) : line.quantity),
    priceUnit: line.unit_uom ?? '',
    defUOM: line.unit_uom ?? '',
    ...discountFieldsOf(inPresentKind(grossAmount(line), line)),
    focItemQuantity: line.hasFoc ? (line.children[0]?.child_qty ?? 0) : 0,
    salesperson_remark: remark.text,
    udfSelections: remark.fields,
    project_no: recordOf(line, 'project_no'),
    batch_no: recordOf(line, 'batch_no'),
    serial_no: recordOf(line, 'serial_no'),
    warehouse_code: line.warehouse_code ?? '',
    unit_length: recordOf(line, 'unit_length'),
    attributes,
    is_dob: Boolean(line.is_dob),
    is_exchange: Boolean(line.is_exchange),
    is_return: Boolean(line.is_return),
    return_item: recordOf(line, 'return_item'),
    userClicked: Boolean(line.is_return),
    isDiscountChosen: true,
  };
};

/**
 * Lines don't store the source of their price. Returns a current price with the same amount, preferably that
 * for the line's quantity.
 */
const sourceOf = (
  { unit_price, quantity, unit_uom, is_return }: CartListObj,
  { units, offers }: LineContext,
): PriorityPriceCandidate | undefined => {
  const unit = unit_uom ?? '';
  // The price of returned goods comes from their invoice.
  if (is_return) return undefined;
  // The first match wins, so the order matters: the prices for the line's quantity from last to
  // first, then every offer, whatever quantity it needs.
  const prices = [
    ...pricesNow(units, offers, unit, Number(quantity)).reverse(),
    ...offers.map(offerCandidate),
  ];
  // A candidate without a unit counts as being in the line's unit. Both amounts go through fixed,
  // so that they are compared in the same form.
  return prices.find(
    (candidate) =>
      isSameUnit(candidate.uom_name || unit, unit) &&
      Number(fixed(priceOf(candidate))) === Number(fixed(unit_price)),
  );
};

export interface OpenedLine {
  readonly context: LineContext;
  readonly entry: LineEntry;
}

/** Reads once what all lines of the document share. */
export const lineOpener = (
  db: CompanyStore,
  document: WorkingDocument,
): ((given: ProductOrLine) => OpenedLine) => {
  const custCode = document.customer().cust_code;
  // NOT_EXIST replaces an empty customer code for this lookup only; the context keeps the code as
  // it was.
  const buyer = buyerOf(db, custCode || NOT_EXIST);
  const warehouse = usualWarehouseCode(db);
  const priority = priorityOf(db, activeSalesperson());
  const settings = entrySettings();

  return (given) => {
    const { product_code } = given;
    // Without a cart_id, or if the document has no such line, this is undefined and the product
    // opens as a new entry.
    const line = given.cart_id === undefined ? undefined : document.line(given.cart_id);
    const stored = db.get('product_table', product_code);
    // The name from the list is only a fallback: fields of the stored product override it. If the
    // product isn't stored, name and code are all there is.
    const product = { product_name: given.product_name, ...stored, product_code };
    const units = unitPrices(db, product_code);
    const specials = specialPrices(db, product_code).all();
    const sellsOffers = isOn(flags.app_special_price);
    // Offers are needed for special prices and also for discounts by quantity. If only the latter
    // are on, they reach quantityDiscounts while the context's offers stay empty, so that no
    // special price is proposed.
    const offered =
      sellsOffers || followsQuantity()
        ? offersFor(specials, { ...buyer, productCode: product_code, generalOnly: true }, flags)
        : [];
    const offers = sellsOffers ? offered : [];
    const discounts = defaultDiscounts(specials, buyer, flags);
    const restrictions = restrictionsFor(document, product);
    // An undefined quantityDiscounts makes tierDiscount leave the first discount alone, whereas an
    // empty list would make it set that field. List prices are hidden by a restriction or, with
    // app_exclude_uomprice on, as soon as there is a default discount.
    const context: LineContext = {
      db,
      document,
      custCode,
      product,
      lineId: line?.cart_id,
      units,
      offers,
      quantityDiscounts: followsQuantity() ? offered : undefined,
      // With special prices switched on, discounts that belong to a special price apply only to it.
      standing: discounts.filter((offer) => !isOn(flags.app_special_price) || !hasPrice(offer)),
      showsListPrices:
        !restrictions.includes('list_price') && !(isOn(flags.app_exclude_uomprice) && discounts.length > 0),
      warehouse,
      variants: offeredVariants(stored),
      priority,
      settings,
      restrictions,
    };

    // If several units are marked as default, the last one counts.
    const usualUnit = units.findLast((unit) => unit.product_default_price === 1);
    const defUOM = line?.unit_uom || usualUnit?.product_uom || '';
    const prices = pricesNow(units, offers, defUOM);
    if (line) {
      // The line's own price counts as its list price, so that newer prices don't change it.
      const priorityPriceInfo = prices.map((candidate) =>
        candidate.price_type === PREF_LIST_PRICE ? { ...candidate, price: line.unit_price } : candidate,
      );
      // The unit is spread after entryOf, which leaves it empty for a line without one, so that
      // the fallback to the default unit holds. priceInForce returns takenPrice as long as the
      // price field is filled.
      const stored = { ...entryOf(line), defUOM, priorityPriceInfo, takenPrice: sourceOf(line, context) };
      const entry = withBestPrice(stored, context);
      // Only udfValues are taken from the recalculation, so that it can't change other fields of
      // the entry. It needs the price, hence it follows withBestPrice.
      const { udfValues } = recalculated(entry, document.type, priced(entry, context));
      return { context, entry: { ...entry, udfValues } };
    }

    // A given quantity of 0, like a missing one, becomes 1. A product with variants starts at 0
    // until some are selected.
    const blank: LineEntry = {
      ...BLANK,
      defUOM,
      // The quantity is the total of the selected variants.
      quantityVal: context.variants.length > 0 ? '0' : String(given.quantity || 1),
      warehouse_code: isOn(flags.apr_warehouse_code) ? context.warehouse : '',
      priorityPriceInfo: prices,
    };
    return { context, entry: withBestPrice(blank, context) };
  };
};

/**
 * Repeats the shared reads on every call, so code that opens many lines should keep one lineOpener
 * instead.
 */
export const openLine = (db: CompanyStore, document: WorkingDocument, given: ProductOrLine): OpenedLine =>
  lineOpener(db, document)(given);
