/*
 * Derives the goods tables of a company from its profile. goodsTables reads the sources, appends
 * the groups as products of their own, and works out stock, special prices and price tags before
 * it assembles each product row. Quantities, ids and barcodes are computed from a product's place
 * in the list, which makes them repeatable and links rows in different tables. The row builders
 * that are exported also serve the bulk data in large.ts, which passes places that continue after
 * the existing products.
 */
import { day } from './clock';
import { eventRows, groupRows, groupSources, packageRows } from './offers';
import { priceTags, specialPrices } from './prices';
import type { Profile } from './profile';
import { barcode, cents, image, readProducts, type Source } from './sources';
import { mixNumbers, type Row, readLines, Table } from './table';

/** Products with their units, prices, stock and pictures. */

export const categoryRows = (categories: Map<string, number>): Row[] =>
  [...categories].map(([path, id]) => {
    // A path such as "A > B" yields a row named B whose parent is the id stored under "A", so the
    // map must also hold the parent's own path. A path without " > " leaves child undefined and
    // becomes a top-level category with parent 0.
    const [parent = '', child] = path.split(' > ');
    return {
      category_id: id,
      category_name: child ?? parent,
      parent_category_id: child ? categories.get(parent) : 0,
      sequence_no: id,
      category_status: 1,
      category_image_url: image(`category-${id}`),
      categoryIdentifierId: `CAT${id}`,
    };
  });

/**
 * One row for each active warehouse. The figures depend only on the product's place and the
 * warehouse's index, so the same input gives the same stock.
 */
export function stockRows(source: Source, place: number, warehouses: string[][]): Row[] {
  // Inactive warehouses are dropped before the index is counted, so index 0, which gets the extra
  // 60 pieces below, is the first active one.
  return warehouses
    .filter((warehouse) => warehouse[3] === '1')
    .map(([code, name], index) => {
      // Every eleventh product, starting at place 5, is out of stock in all warehouses. Otherwise
      // place 1 has 37 + 60 = 97 in the first warehouse and (37 + 61) % 180 = 98 in the second.
      const ready = place % 11 === 5 ? 0 : ((place * 37 + index * 61) % 180) + (index ? 0 : 60);
      // Capped by the ready quantity so that the available quantity can't fall below zero. At
      // place 5 the formula gives 11, but with nothing ready the result is 0.
      const ordered = Math.min(ready, (place * 7) % 24);
      return {
        uniqueCode: `${source.code}|${code}`,
        product_code: source.code,
        wh_code: code,
        wh_name: name,
        uom_name: source.unit,
        item_location: `R${1 + (place % 9)}-${1 + (place % 4)}`,
        ready_st_qty: ready,
        available_st_qty: ready - ordered,
        po_st_qty: place % 5 ? 0 : 120,
        so_st_qty: ordered,
        cloud_qty: 0,
        active_status: 1,
      };
    });
}

/** Stock reserved for one customer, who can order it regardless of the available stock. */
const reserved = ({ code }: Source): Row[] =>
  code === 'KOPI01'
    ? [
        {
          uniqueCode: 'KOPI01|300-L001',
          product_code: code,
          cust_code: '300-L001',
          vip_qty: 36,
          active_status: 1,
        },
      ]
    : [];

/** A product in the format of the product download. Its price tags come from its special prices. */
export function productRow(source: Source, place: number, stock: Row[], tags: Row[]): Row {
  // Totals one quantity over the warehouse rows, so the product's figures agree with its
  // warehouse_stock. Without any active warehouse the total is 0.
  const sum = (field: string) => stock.reduce((total, row) => total + Number(row[field]), 0);
  return {
    product_id: 1001 + place,
    product_code: source.code,
    product_name: source.name,
    product_desc: source.brand,
    product_remark: source.chinese,
    sequence_no: place + 1,
    product_status: 1,
    category_id: source.category,
    product_group_id: source.group,
    QR_code: barcode(100 + place),
    product_current_quantity: sum('ready_st_qty'),
    product_available_quantity: sum('available_st_qty'),
    product_virtual_quantity: 0,
    outstanding_so_quantity: sum('so_st_qty'),
    product_cost_price: cents(source.price * 0.78),
    sst_amount: source.tax,
    product_price: source.price.toFixed(2),
    product_min_price: cents(source.price * 0.85),
    uom_name: source.unit,
    image_url: source.picture,
    image_url_web: source.picture,
    product_promo: place % 9 === 4 ? 'NEW' : '',
    search_filter: JSON.stringify({ Brand: [source.brand], Tax: source.tax ? `${source.tax}%` : 'None' }),
    is_replacement: 0,
    price_adjustable: 1,
    product_udf: JSON.stringify({ brand: source.brand, 'shelf life': `${6 + (place % 4) * 6} months` }),
    serial_no: [],
    price_tags: tags,
    attributes: [],
    customer_products: reserved(source),
    warehouse_stock: stock,
  };
}

/** Prices for the product's unit, and for the larger one at a slight discount. */
export function unitPriceRows(source: Source, place: number): Row[] {
  // The two id ranges start 40,000 apart and stay separate as long as there are no more than
  // 40,000 products. The main unit repeats the barcode of the product row, so both must be built
  // with the same place; the larger unit gets a barcode from its own range.
  const row = (unit: string, rate: number, price: number, main: boolean) => ({
    product_uom_price_id: (main ? 20_001 : 60_001) + place,
    product_code: source.code,
    product_uom: unit,
    product_uom_rate: rate,
    product_std_price: price,
    product_min_price: cents(price * 0.85),
    product_default_price: main ? 1 : 0,
    QR_code: main ? barcode(100 + place) : barcode(500_000 + place),
    active_status: 1,
  });
  const rows = [row(source.unit, 1, source.price, true)];
  if (source.largerUnit) {
    // The larger unit costs 4% less than its pieces bought singly: 12 pieces at 24.50 come to
    // 294.00 and are sold for 282.24.
    rows.push(row(source.largerUnit, source.pieces, cents(source.price * source.pieces * 0.96), false));
  }
  return rows;
}

/**
 * The product id is calculated again from the place, as in productRow, so this needs the same list
 * in the same order as the products.
 */
const imageRows = (sources: Source[]): Row[] =>
  sources.map((source, place) => ({
    product_image_id: `${5001 + place}`,
    product_id: 1001 + place,
    product_code: source.code,
    image_url: source.picture,
    sequence_no: 1,
    product_default_image: 1,
    active_status: 1,
    product_image_created_date: day(-100),
  }));

/**
 * Two purchases per product. Doubling the place keeps the ids unique: place 0 gets 40001 and
 * 40002, place 1 gets 40003 and 40004.
 */
const purchaseRows = (sources: Source[]): Row[] =>
  sources.flatMap((source, place) =>
    [0, 1].map((earlier) => {
      // The newer purchase, 30 days ago, costs 78% of the selling price, the same share as the
      // product's cost price. The one 90 days ago costs 76%.
      const price = cents(source.price * (0.78 - earlier * 0.02));
      return {
        pr_id: 40_001 + place * 2 + earlier,
        supplier_name: `${source.brand} Manufacturing`,
        supplier_code: `400-${source.brand.slice(0, 1)}001`,
        product_code: source.code,
        product_name: source.name,
        product_uom: source.unit,
        quantity: 240,
        product_uom_rate: 1,
        unit_price: price,
        grand_total: cents(price * 240),
        pr_date: day(-30 - earlier * 60),
        active_status: 1,
      };
    }),
  );

/**
 * The picture decides which products have batches: those shown as a sack. The place is counted
 * after filtering, so the batch ids have no gaps.
 */
const batchRows = (sources: Source[], warehouse: string): Row[] =>
  sources
    .filter((source) => source.picture.includes('/sack-'))
    .map((source, place) => ({
      id: `B${301 + place}`,
      product_code: source.code,
      wh_code: warehouse,
      quantity: 80,
      batch_code: `L${day(-40).slice(2, 7).replace('-', '')}${place}`,
      batch_desc: 'Dry store',
      exp_date: day(200),
      mfg_date: day(-40),
      remark_1: '',
      remark_2: '',
      active_status: 1,
      updated_at: day(-40),
    }));

export function goodsTables(profile: Profile, customers: Row[]) {
  const { sources: single, categories, groups } = readProducts(profile);
  // Groups go after the single products, so a single product has the same place in both lists.
  const sources = [...single, ...groupSources(groups, single)];
  const warehouses = readLines(profile.warehouses);
  const specials = specialPrices(single, customers, groupSources(groups, single));
  const products = sources.map((source, place) => {
    // Looks through all special prices for every product, which suits the short demo lists. The
    // bulk data comes already grouped by product and avoids this search.
    const own = specials.filter((row) => row.product_code === source.code);
    return productRow(source, place, stockRows(source, place, warehouses), priceTags(own));
  });
  // Only a company that sells this product gets colours. The row is changed in place, which has to
  // happen before the tables are built below.
  const mug = products.find((row) => row.product_code === 'GELAS01');
  if (mug) {
    mug.attributes = ['Red', 'Blue', 'White'].map((colour, place) => ({
      unique_id: `GELAS01-${place}`,
      product_code: 'GELAS01',
      product_attribute_id: 61 + place,
      attribute_name: 'Colour',
      attribute_value: colour,
      available_qty: 24,
      sequence_no: place,
      active_status: 1,
    }));
  }
  const drill = products.find((row) => row.product_code === 'DR-750');
  if (drill) {
    // Two machines per warehouse, numbered in steps of ten so that they can't collide: 2041 and
    // 2042 in the first, 2051 and 2052 in the second.
    drill.serial_no = warehouses.flatMap(([wh_code], place) =>
      [1, 2].map((piece) => ({
        product_code: 'DR-750',
        serial_no: `KL75-${2040 + place * 10 + piece}`,
        wh_code,
        batch_no: 'KL75-24B',
        qty: 1,
        active_status: 1,
      })),
    );
  }
  const table = (key: string, rows: Row[]) => new Table(key, mixNumbers(rows));
  // Purchases, packages, events and batches are made from the single products, while images and
  // unit prices also cover the groups. Events need more than 20 single products, so the hardware
  // company with its 12 has none.
  return {
    warehouses: table(
      'wh_code',
      warehouses.map(([code, name, place, active]) => ({
        wh_code: code,
        wh_name: name,
        wh_address: place,
        wh_remark: '',
        wh_status: Number(active),
      })),
    ),
    categories: table('category_id', categoryRows(categories)),
    groups: table('grp_id', groupRows(groups, single)),
    images: table('product_image_id', imageRows(sources)),
    products: table('product_code', products),
    unitPrices: table('product_uom_price_id', sources.flatMap(unitPriceRows)),
    specialPrices: table('product_price_id', specials),
    purchasePrices: table('pr_id', purchaseRows(single)),
    packages: table('pkg_code', packageRows(profile.packages, single)),
    events: table('event_code', single.length > 20 ? eventRows(single) : []),
    batches: table('id', batchRows(single, String(warehouses[0]?.[0]))),
  };
}
