/*
 * Reads what the entry of a line needs and returns it in two parts: the sale, with the surrounding
 * facts, and the entry, with the values to be edited. An existing line is restored from its stored
 * fields, and its own price stands in for the list price. A new line starts from BLANK, takes over
 * the customer's usual discounts and then passes through withTierDiscount. In both cases
 * withBestPrice comes last, when unit and price candidates are already set.
 */
import { readRemark } from '@/documents/lines/remark';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { API_DiscountMoneyType, EDIT_ORDER, NOT_EXIST } from '@/foundation/constants/flags';
import { KEY_DEFAULT_WAREHOUSE, PRICE_PRIORITY_ACTION } from '@/foundation/constants/keys';
import { PREF_LIST_PRICE, PRICE_PRIORITYLIST } from '@/foundation/constants/preferenceValues';
import { mergeDiscount } from '@/foundation/helper/discounts';
import { trimCurrency } from '@/foundation/helper/moneyTexts';
import { naturalSort } from '@/foundation/helper/naturalSort';
import { fixed } from '@/foundation/helper/numbers';
import { isJSONparsable } from '@/foundation/helper/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { flags, isOn } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';
import { prefValue, rowsOf } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import { buyerOf, specialPrices, unitPrices } from '@/storage/readers/priceRows';
import { offeredPrices } from '@/storage/readers/prices';
import { defaultDiscounts, pickTier, type SpecialPrice } from '@/storage/readers/specialPrice';
import type { CompanyStore } from '@/storage/schema/tables';
import { pricesNow } from '../pricing/candidates';
import { withBestPrice, withTierDiscount } from './entryState';
import type { LineEntry, Sale } from './lineEntry';
import { entrySettings } from './settings';
import { totalQuantity } from './variants';

/** Everything that the screen starts with is on the phone: it is read at once, before the first drawing. */

/** A product, or a line of the document, as lists hand it over. */
export type Given = Pick<Sale['product'], 'product_code'> &
  Partial<Pick<CartListObj, 'cart_id' | 'product_name' | 'quantity'>>;

const priorityOf = (db: CompanyStore, owner: number): readonly string[] => {
  // Only active rows of this owner count, in the sequence they were arranged in. If there are
  // none, the default list below takes their place.
  const arranged = rowsOf(db, owner)
    .where({ pref_name: PRICE_PRIORITY_ACTION, pref_active: true })
    .sort('pref_seq')
    .pick('pref_key');
  return arranged.length > 0 ? arranged.map(({ pref_key }) => pref_key) : PRICE_PRIORITYLIST;
};

const restrictionsFor = ({ mode }: WorkingDocument, product: Sale['product']): readonly string[] => {
  const group = mode === EDIT_ORDER ? 'edit_product' : 'add_product';
  // The list comes from the shared currentDocument but the mode from the document passed in, so
  // both must describe the same document. A result that isn't a list counts as no restrictions.
  const listed = currentDocument.restrictions(group, true);
  const isReplacement = isOn(flags.apr_disable_replacement) && Boolean(product.is_replacement);
  return [...(Array.isArray(listed) ? listed : []), ...(isReplacement ? ['unit_price'] : [])];
};

/**
 * Both new and restored entries are spread from this object. Its nested objects and lists aren't
 * copied by that, so changing one in place would affect later entries too.
 */
const BLANK: LineEntry = {
  unitPrice: '',
  displayUnitPrice: '',
  quantityVal: '1',
  defUOM: '',
  selectedDiscountIdx: 0,
  discount_1_amt: '',
  discount_2_amt: '',
  discount_3_amt: '',
  mix_discount: '',
  usualMix: '',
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
  priorityPriceInfo: [],
  userClicked: false,
  isDiscountChosen: false,
  isEntered: false,
  history: [],
};

/**
 * Zero, null and undefined leave the field empty rather than showing "0"; 5 becomes "5".
 */
const discountText = (discount: number | null | undefined): string => (discount ? String(discount) : '');

/** What the customer always gets off. Prices that are net of it, or follow the quantity, bring their own. */
const usualDiscounts = (usual: SpecialPrice | undefined, { settings }: Sale): Partial<LineEntry> => {
  // An empty result leaves the blank discounts of BLANK in force.
  if (!usual) return {};
  const isWorkedIn = isOn(flags.app_special_calc_disc);
  const { disc_1, disc_2, disc_3 } = usual;
  if (isOn(flags.app_mix_discount)) {
    // A mixed discount of its own comes first. The three separate discounts are joined with "+"
    // only if it is empty, and not at all with app_special_calc_disc on.
    const others = isWorkedIn ? '' : mergeDiscount([disc_1, disc_2, disc_3], '+', '', true);
    const mix_discount = usual.mix_discount || others;
    // Both fields start with the same text.
    return { mix_discount, usualMix: mix_discount };
  }
  if (isWorkedIn) return {};
  const isOffered = isOn(flags.discount) || isOn(flags.app_multi_discount);
  // The separate fields are filled only if a discount flag is on and the settings show discounts
  // in the field. Otherwise the customer's discounts aren't prefilled here.
  if (!isOffered || !settings.showDiscountInField) return {};
  return {
    discount_1_amt: discountText(disc_1),
    discount_2_amt: discountText(disc_2),
    discount_3_amt: discountText(disc_3),
  };
};

const record = (text: string | null): object => {
  // The result is used as the parsed value, not as a yes or no. Anything that isn't an object,
  // such as a number or null, becomes an empty record, so callers needn't check.
  const parsed = isJSONparsable(text);
  return isObject(parsed) ? parsed : {};
};

/** As it stands in the document; nothing of it follows newer prices. */
const entryOf = (line: CartListObj): LineEntry => {
  const remark = readRemark(line.salesperson_remark);
  const { attributes } = line;
  // Fields that the line doesn't store keep their BLANK values. The money method selects index 1
  // and any other method 0. Free goods count only if hasFoc is set, and the variants' total takes
  // precedence over the stored quantity.
  return {
    ...BLANK,
    unitPrice: trimCurrency(fixed(line.unit_price)),
    quantityVal: String(attributes.length > 0 ? totalQuantity(attributes) : line.quantity),
    defUOM: line.unit_uom ?? '',
    selectedDiscountIdx: line.discount_method === API_DiscountMoneyType ? 1 : 0,
    discount_1_amt: discountText(line.discount_1),
    discount_2_amt: discountText(line.discount_2),
    discount_3_amt: discountText(line.discount_3),
    mix_discount: line.mix_discount ?? '',
    usualMix: line.mix_discount ?? '',
    focItemQuantity: line.hasFoc ? (line.children[0]?.child_qty ?? 0) : 0,
    salesperson_remark: remark.text,
    udfSelections: remark.fields,
    project_no: record(line.project_no) as LineEntry['project_no'],
    batch_no: record(line.batch_no) as LineEntry['batch_no'],
    serial_no: record(line.serial_no) as LineEntry['serial_no'],
    warehouse_code: line.warehouse_code ?? '',
    unit_length: record(line.unit_length),
    attributes,
    is_dob: Boolean(line.is_dob),
    is_exchange: Boolean(line.is_exchange),
    is_return: Boolean(line.is_return),
    return_item: record(line.return_item),
    userClicked: Boolean(line.is_return),
  };
};

/**
 * The two parts are passed on together, as withBestPrice needs the sale to price the entry.
 */
export interface Opened {
  readonly sale: Sale;
  readonly entry: LineEntry;
}

export const openLine = (db: CompanyStore, document: WorkingDocument, given: Given): Opened => {
  const { product_code } = given;
  const owner = activeSalesperson();
  const custCode = document.customer().cust_code;
  // Without a customer, the lookup runs with NOT_EXIST, while the sale keeps the empty code.
  const buyer = buyerOf(db, custCode || NOT_EXIST);
  // Stays undefined without a cart_id or a matching line, which leads to the new entry at the end.
  const line = given.cart_id === undefined ? undefined : document.line(given.cart_id);
  const stored = db.get('product_table', product_code);
  // The order of the spread decides: stored fields override the given name, and the requested code
  // overrides both.
  const product = { product_name: given.product_name, ...stored, product_code };
  const units = unitPrices(db, product_code);
  const offers = isOn(flags.app_special_price) ? offeredPrices(db, product_code, buyer, true) : [];
  // Picked for a quantity of 1, whatever quantity was given. The result fills the discounts of a
  // new line and also sets hasUsualPrice.
  const usual = pickTier(defaultDiscounts(specialPrices(db, product_code).all(), buyer, flags), 1);
  const warehouse = prefValue(db, owner, KEY_DEFAULT_WAREHOUSE) ?? '';
  // A warehouse preference of NOT_EXIST is treated like a missing one. Filtering the variants
  // first creates a new array, so that sorting doesn't reorder the stored product's own list.
  const sale: Sale = {
    document,
    custCode,
    product,
    lineId: line?.cart_id,
    units,
    offers,
    hasUsualPrice: usual !== undefined,
    warehouse: warehouse === NOT_EXIST ? '' : warehouse,
    variants: (stored?.attributes ?? [])
      .filter((variant) => variant.active_status === 1)
      .sort((one, other) => naturalSort(one.sequence_no, other.sequence_no)),
    priority: priorityOf(db, owner),
    settings: entrySettings(),
    restrictions: restrictionsFor(document, product),
  };

  // With more than one default unit, the last in the list is taken.
  const usualUnit = units.findLast((unit) => unit.product_default_price === 1);
  // An empty unit on the line falls through to the default unit, and to an empty text if there is
  // none.
  const defUOM = line?.unit_uom || usualUnit?.product_uom || '';
  // To the line that is there, its own price is the listed one.
  const priorityPriceInfo = pricesNow(units, offers, defUOM).map((candidate) =>
    line && candidate.price_type === PREF_LIST_PRICE
      ? { ...candidate, price: line.unit_price, mix_discount: line.mix_discount ?? '' }
      : candidate,
  );
  // The unit and prices come after entryOf to override its values. withTierDiscount is left out
  // here, so it can't touch the stored discounts.
  if (line) return { sale, entry: withBestPrice({ ...entryOf(line), defUOM, priorityPriceInfo }, sale) };

  // The usual discounts must follow BLANK, whose empty fields would otherwise erase them. A
  // quantity of 0 or none becomes 1.
  const blank: LineEntry = {
    ...BLANK,
    ...usualDiscounts(usual, sale),
    defUOM,
    quantityVal: String(given.quantity || 1),
    warehouse_code: isOn(flags.apr_warehouse_code) ? sale.warehouse : '',
    priorityPriceInfo,
  };
  // The tier discount is applied to the completed blank, with unit and quantity set, and the price
  // is chosen from that result.
  return { sale, entry: withBestPrice(withTierDiscount(blank, sale), sale) };
};
