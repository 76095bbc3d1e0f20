import { day } from './clock';
import type { Profile } from './profile';
import { mixNumbers, type Row, readLines, Table } from './table';

/** Products with their units, prices, stock, pictures, groups, packages and offers. */

const image = (name: string) => `http://office.invalid/images/${name}.png`;

const cents = (amount: number) => Number(amount.toFixed(2));

/** A barcode with its check digit, as scanners want it. */
export function barcode(number: number): string {
  const digits = `955${String(number).padStart(9, '0')}`;
  const sum = [...digits].reduce((total, digit, place) => total + Number(digit) * (place % 2 ? 3 : 1), 0);
  return digits + ((10 - (sum % 10)) % 10);
}

export interface Source {
  code: string;
  name: string;
  chinese: string;
  category: number;
  brand: string;
  picture: string;
  unit: string;
  price: number;
  largerUnit: string;
  pieces: number;
  tax: number;
  group: number;
}

/** The number of a name; a new name gets the next one. */
export function numberOf(numbers: Map<string, number>, name: string): number {
  const found = numbers.get(name) ?? numbers.size + 1;
  numbers.set(name, found);
  return found;
}

export function readProducts(profile: Profile) {
  const categories = new Map<string, number>();
  const groups = new Map<string, number>();
  const sources = readLines(profile.products).map((parts): Source => {
    const [code = '', name = '', chinese = '', path = '', brand = '', shape, unit = '', price] = parts;
    const [parent = '', child] = path.split(' > ');
    const parentNumber = numberOf(categories, parent);
    return {
      code,
      name,
      chinese,
      category: child ? numberOf(categories, path) : parentNumber,
      brand,
      picture: image(`${shape}-${code}`),
      unit,
      price: Number(price),
      largerUnit: parts[8] ?? '',
      pieces: Number(parts[9]),
      tax: Number(parts[10]),
      group: parts[11] ? numberOf(groups, parts[11]) : 0,
    };
  });
  return { sources, categories, groups };
}

export const categoryRows = (categories: Map<string, number>): Row[] =>
  [...categories].map(([path, id]) => {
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

export function stockRows(source: Source, place: number, warehouses: string[][]): Row[] {
  return warehouses
    .filter((warehouse) => warehouse[3] === '1')
    .map(([code, name], index) => {
      const ready = place % 11 === 5 ? 0 : ((place * 37 + index * 61) % 180) + (index ? 0 : 60);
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

/** A product as the product download sends it; its price tags come from its special prices. */
export function productRow(source: Source, place: number, stock: Row[], tags: Row[]): Row {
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
    product_udf: JSON.stringify({ brand: source.brand, shelf_life: `${6 + (place % 4) * 6} months` }),
    serial_no: [],
    price_tags: tags,
    attributes: [],
    customer_products: [],
    warehouse_stock: stock,
  };
}

/** The unit a product is sold in, and the larger one at a slightly better price. */
export function unitPriceRows(source: Source, place: number): Row[] {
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
    rows.push(row(source.largerUnit, source.pieces, cents(source.price * source.pieces * 0.96), false));
  }
  return rows;
}

export interface Tag {
  category?: string;
  customer?: string;
  price: number;
  from?: number;
  discount?: number;
  start?: string;
  end?: string;
  remark: string;
}

export const specialPriceRow = (source: Source, id: number, tag: Tag): Row => ({
  product_price_id: id,
  product_code: source.code,
  price_cat: tag.category ?? '',
  cust_code: tag.customer ?? '',
  product_price: tag.price.toFixed(2),
  disc_1: tag.discount ?? 0,
  disc_2: 0,
  disc_3: 0,
  product_uom: source.unit,
  mix_discount: '',
  active_status: 1,
  quantity: tag.from ?? 1,
  date_from: tag.start ?? '',
  date_to: tag.end ?? '',
  price_remark: tag.remark,
});

/** Wholesale steps, a price for restaurants, an offer that runs, one that is over, and some customers' own. */
export function specialPrices(sources: Source[], customers: Row[]): Row[] {
  const rows: Row[] = [];
  const add = (source: Source, tag: Tag) => rows.push(specialPriceRow(source, 70_001 + rows.length, tag));
  sources.forEach((source, place) => {
    const { price } = source;
    add(source, { category: 'WHOLESALE', price: price * 0.94, remark: 'Wholesale' });
    add(source, { category: 'WHOLESALE', price: price * 0.9, from: 12, remark: 'Wholesale from 12' });
    add(source, { category: 'WHOLESALE', price: price * 0.86, from: 48, remark: 'Wholesale from 48' });
    if (place % 2) add(source, { category: 'HORECA', price: price * 0.92, remark: 'Restaurants' });
    if (place % 4 === 1) {
      const offer = { category: 'RETAIL', price: price * 0.88, start: day(-10), end: day(20) };
      add(source, { ...offer, remark: 'Offer of the month' });
    }
    if (place % 4 === 3) {
      const offer = { category: 'RETAIL', price: price * 0.7, start: day(-60), end: day(-30) };
      add(source, { ...offer, remark: 'Clearance' });
    }
    const customer = customers[(place * 5) % customers.length];
    add(source, { customer: String(customer?.cust_code), price: price * 0.91, remark: 'Agreed price' });
  });
  return rows;
}

/** What holds from one piece on, whatever the date, goes along with the product. */
export const priceTags = (specials: Row[]) =>
  specials
    .filter((row) => row.quantity === 1 && row.date_from === '')
    .map(({ quantity, date_from, date_to, price_remark, ...tag }) => tag);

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

/** A group is sold as a product of its own, "Assorted …", with the members as its parts. */
const groupSources = (groups: Map<string, number>, sources: Source[]): Source[] =>
  [...groups].map(([name, id]) => {
    const member = sources.find((source) => source.group === id) as Source;
    return {
      ...member,
      code: `ASST-${String(id).padStart(2, '0')}`,
      name: `Assorted ${name.toLowerCase()}`,
      chinese: '',
      largerUnit: '',
      group: 0,
    };
  });

const groupRows = (groups: Map<string, number>, sources: Source[]): Row[] =>
  [...groups].map(([name, id]) => {
    const members = sources.filter((source) => source.group === id);
    return {
      grp_id: id,
      grp_name: name,
      grp_description: members.map((source) => source.brand).find(Boolean),
      grp_product_code: `ASST-${String(id).padStart(2, '0')}`,
      grp_image: members[0]?.picture,
      grp_filter: members.map((source) => source.brand).join(','),
      grp_status: 1,
    };
  });

function packageRows(packages: Record<string, string>, sources: Source[]): Row[] {
  const byCode = new Map(sources.map((source) => [source.code, source]));
  return Object.entries(packages).map(([name, content], place) => {
    const code = `SET-${place + 1}`;
    const details = content.split(',').map((part, line) => {
      const [product = '', quantity = '1'] = part.split('×').map((text) => text.trim());
      const source = byCode.get(product) as Source;
      const price = cents(source.price * 0.95);
      return {
        dtl_id: 800 + place * 20 + line,
        dtl_code: product,
        dtl_parent: code,
        dtl_name: source.name,
        dtl_remark: '',
        dtl_uom: source.unit,
        dtl_mix_discount: '',
        dtl_qty: quantity,
        dtl_unit_price: price,
        dtl_total: cents(price * Number(quantity)),
        dtl_purchase_price: cents(source.price * 0.78),
        dtl_purchase_total: cents(source.price * 0.78 * Number(quantity)),
        sequence_no: line,
        dtl_status: 1,
        dtl_disc_1: 0,
        dtl_disc_2: 0,
        dtl_disc_3: 0,
      };
    });
    const total = cents(details.reduce((sum, line) => sum + line.dtl_total, 0));
    return {
      pkg_code: code,
      pkg_id: 80 + place,
      pkg_name: name,
      pkg_desc: details.map((line) => `${line.dtl_qty} × ${line.dtl_name}`).join(', '),
      pkg_expiry_date: day(120),
      pkg_opening_qty: 100,
      pkg_unit_price: total,
      pkg_limited_qty: 0,
      pkg_soldout_qty: 0,
      pkg_total: total,
      pkg_purchase_total: cents(total * 0.8),
      pkg_purchase_qty: 1,
      pkg_remark: '',
      pkg_qrcode: barcode(900_000 + place),
      pkg_uom: 'SET',
      pkg_status: 1,
      pkg_dtl: details,
    };
  });
}

/** One offer with three kinds of rule: a gift with each item, a choice of gifts, mix and match. */
function eventRows(sources: Source[]): Row[] {
  const rules = [
    { name: 'Cheapest one free', condition: '1', lowest: 1, gifts: 0, bought: 4 },
    { name: 'Buy two, choose a gift', condition: '1.*', lowest: 0, gifts: 1, bought: 2 },
    { name: 'Mix any three', condition: '*.*', lowest: 0, gifts: 2, bought: 5 },
  ];
  const segments = rules.map((rule, place) => ({
    dtl_code: `EV1-${place + 1}`,
    dtl_name: rule.name,
    dtl_desc: '',
    dtl_remark: '',
    dtl_condition: rule.condition,
    dtl_extra_condition: place ? '[]' : JSON.stringify([{ state_name: 'Sabah', cost: 15 }]),
    dtl_image: '',
    dtl_price: 0,
    dtl_discount: 0,
    dtl_max_item: rule.condition === '*.*' ? 3 : 0,
    dtl_max_foc_item: rule.gifts,
    dtl_created_at: day(-20),
    dtl_sameitem_foc: 0,
    dtl_lowest_foc: rule.lowest,
    dtl_individual_price: 0,
    active_status: 1,
    event_sub_dtl: sources.slice(place * 6, place * 6 + rule.bought + rule.gifts).map((source, item) => ({
      sub_code: `EV1-${place + 1}-${item + 1}`,
      sub_desc: source.name,
      sub_pr_code: source.code,
      sub_condition: '[]',
      sub_quantity: rule.condition === '1' ? 0 : 1,
      sub_is_foc: item >= rule.bought ? 1 : 0,
      // With the first rule, what is bought stands without the mark.
      sub_is_parent: rule.condition !== '1' && item < rule.bought ? 1 : 0,
      sub_parent_id: 0,
      active_status: 1,
      created_at: day(-20),
    })),
  }));
  return [
    {
      event_code: 'EV1',
      event_name: 'Festive season deals',
      event_desc: 'Stock up early and save',
      event_image: image('banner-EV1'),
      event_date_from: day(-20),
      event_date_to: day(40),
      created_at: day(-20),
      active_status: 1,
      event_dtl: segments,
    },
  ];
}

const purchaseRows = (sources: Source[]): Row[] =>
  sources.flatMap((source, place) =>
    [0, 1].map((earlier) => {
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
  const sources = [...single, ...groupSources(groups, single)];
  const warehouses = readLines(profile.warehouses);
  const specials = specialPrices(single, customers);
  const products = sources.map((source, place) => {
    const own = specials.filter((row) => row.product_code === source.code);
    return productRow(source, place, stockRows(source, place, warehouses), priceTags(own));
  });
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
  const table = (key: string, rows: Row[]) => new Table(key, mixNumbers(rows));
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
