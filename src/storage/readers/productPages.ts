/*
 * Collects what a product page shows, in one form for a stored product and another for self-order
 * customers. Both combine pictures, unit prices and special prices from the shared readers. The
 * first lists every active special price along with stock, while the second offers only prices
 * that apply to the customer now. The second also works for a product that isn't stored, using the
 * fields it is given.
 */
import { DUMMY_DATE, YES } from '@/foundation/constants/values';
import { dummyDate } from '@/foundation/helper/dates';
import { shownDate } from '@/foundation/helper/dateTexts';
import { stripHTML } from '@/foundation/helper/html';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { unqArr } from '@/foundation/helper/records';
import { inCapitals } from '@/foundation/helper/text';
import { flags, isOn } from '@/foundation/state/flags';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { activeCustomerCode } from '../files/companyList';
import type { CompanyStore, Product, Row } from '../schema/tables';
import { customerNames } from './customerNames';
import { activePictures } from './pictures';
import { buyerOf, specialPrices, unitPrices } from './priceRows';
import { categoryCandidates, hasPrice, isForEverybody, isInForce, type SpecialPrice } from './specialPrice';

/** Data for the product page. */

/** A product from the server may lack its id. */
export type ShownProduct = Partial<
  Pick<Product, 'product_id' | 'product_code' | 'search_def_image_web' | 'search_def_image'>
>;

interface Picture {
  readonly illustration: string | null | undefined;
}

/**
 * Placeholder dates are shown as empty text, so that they don't look like real days.
 */
const dayText = (date: Date | null): string => (dummyDate(date) === DUMMY_DATE ? '' : shownDate(date, true));

/**
 * Neither dates nor buyer are checked here, so expired prices and those of other customers are
 * listed too. The title is the category, such as "(A)", or else the customer's name, or the
 * customer's code if the name isn't known.
 */
const shownSpecialPrices = (db: CompanyStore, productCode: string) => {
  const rows = specialPrices(db, productCode).sort('price_cat').sort('product_price').all();
  const names = customerNames(
    db,
    rows.map((row) => row.cust_code ?? ''),
  );
  return rows.map((row) => ({
    price_cat: `(${row.price_cat ?? ''}) ${row.price_remark ?? ''}`,
    cust_code: row.cust_code,
    product_price: row.product_price,
    uom_name: row.product_uom,
    quantity: row.quantity,
    date_from: dayText(row.date_from),
    date_to: dayText(row.date_to),
    remark: row.price_remark,
    mix_discount: row.mix_discount,
    title: row.price_cat ? `(${row.price_cat})` : (names.get(row.cust_code ?? '') ?? row.cust_code),
  }));
};

const shownStock = (db: CompanyStore, product: Product): Row<'warehouse_stock'>[] => {
  const warehouses = db.from('client_warehouse').where({ wh_status: 1 }).pick('wh_code');
  // Stock rows are part of the product and have a status of their own, so a row must be active
  // itself and also belong to an active warehouse.
  const active = new Set(warehouses.map((warehouse) => warehouse.wh_code));
  const stock = product.wh_stock.filter((row) => row.active_status === 1 && active.has(row.wh_code));
  return unqArr(stock, 'wh_code');
};

const productInfo = (db: CompanyStore, product: Product, webPictures: boolean) => {
  // The caller chooses between web and local addresses for all pictures, with no switch to the
  // other kind if one is missing.
  const images: Picture[] = activePictures(db, [product]).map((picture) => ({
    illustration: webPictures ? picture.image_url_web : picture.image_url,
  }));
  // The product's own web picture is used only if it has no active pictures, whatever webPictures
  // says.
  if (images.length === 0 && product.search_def_image_web) {
    images.push({ illustration: product.search_def_image_web });
  }
  return {
    product_id: product.product_id,
    product_code: product.product_code,
    product_name: product.product_name,
    product_desc: stripHTML(product.product_desc),
    product_remark: product.product_remark,
    sequence_no: product.sequence_no,
    product_status: product.product_status,
    QR_code: product.QR_code,
    product_current_quantity: product.product_current_quantity,
    product_available_quantity: product.product_available_quantity,
    category_id: product.category_id,
    product_group_id: product.product_group_id,
    search_price: product.search_price,
    search_uom: product.search_uom,
    search_min_price: product.search_min_price,
    product_cost_price: product.product_cost_price,
    updated_at: shownDate(product.updated_at),
    images,
    normalPrice: unitPrices(db, product.product_code).map((row) => ({
      product_price: row.product_std_price,
      product_min_price: row.product_min_price,
      uom_name: row.product_uom,
      uom_rate: row.product_uom_rate,
    })),
    specialPrice: shownSpecialPrices(db, product.product_code),
    wh_stock: shownStock(db, product),
    product_udf: product.product_udf,
  };
};

/**
 * Derived from the function, so a field added there also reaches the type.
 */
export type ProductInfo = ReturnType<typeof productInfo>;

/** `undefined` if there is no such product. */
export const readProductInfo = (
  db: CompanyStore,
  code: string,
  webPictures: boolean,
): ProductInfo | undefined => {
  const product = db.get('product_table', code);
  return product && productInfo(db, product, webPictures);
};

/** The special prices currently available to a self-order customer. */
const offers = (db: CompanyStore, productCode: string): SpecialPrice[] => {
  // With special prices switched off, the customer sees no offers at all, whatever is stored.
  if (!isOn(flags.app_special_price)) return [];
  const rows = specialPrices(db, productCode).all().filter(isInForce).filter(hasPrice);
  // Unless customer prices are switched on, only offers open to everybody remain. The flag is
  // compared as text, so a number and a text with the same digits count alike.
  if (String(flags.app_special_price_cust) !== YES) return rows.filter(isForEverybody);
  // The buyer holds the customer's code and price category, from which the matching rows are
  // chosen.
  return categoryCandidates(rows, buyerOf(db, activeCustomerCode()));
};

/**
 * The names after @ must match the keys passed to offerText below. In English, 3, PKT and 5.50
 * give "3 PKT for 5.50".
 */
const offerText = ownTexts({
  en: { offer: '@quantity @unit for @price' },
  zh: { offer: '买 @quantity @unit，每件 @price' },
});

export const selfOrderInfo = (db: CompanyStore, shown: ShownProduct) => {
  const code = shown.product_code ?? '';
  // A missing id, or an id of 0, is looked up by code. If that fails too it becomes null, which
  // activePictures leaves out of its query.
  const product_id = shown.product_id || (db.get('product_table', code)?.product_id ?? null);
  const images: Picture[] = activePictures(db, [{ product_id }]).map(
    // Pictures from online searches aren't downloaded, so their local path may not exist yet.
    ({ image_url, image_url_web }) => ({ illustration: image_url_web || image_url }),
  );
  // Guarantees at least one entry, although its address is undefined if the product has no picture
  // of either kind.
  if (images.length === 0) {
    images.push({ illustration: shown.search_def_image_web || shown.search_def_image });
  }
  // unitPrices ignores case, so this keeps only the rows whose code is spelled exactly like the
  // product's.
  const prices = unitPrices(db, code).filter((row) => row.product_code === code);
  // Each unit option carries its whole price row as the value, so choosing a unit also gives its
  // price.
  return {
    images,
    prices,
    uom: prices.map((value) => ({ label: inCapitals(value.product_uom), value })),
    specialPrice: offers(db, code).map((row) => ({
      ...row,
      display: offerText('offer', {
        quantity: String(row.quantity),
        unit: inCapitals(row.product_uom),
        price: withoutSign(row.product_price),
      }),
    })),
  };
};

export type SelfOrderInfo = ReturnType<typeof selfOrderInfo>;
