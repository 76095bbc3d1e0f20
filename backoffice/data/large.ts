/*
 * Fills the tables of a built company up to fixed totals. Generated products are variations of the
 * trading profile's own products, repeated in turns with another series, kind and price, and they
 * pass through the same row builders as the demo goods. Customers and special prices are generated
 * to match them. enlarge ties this together and returns nothing: it replaces tables on the company
 * it receives, which should be the one built from the trading profile. The ledger is not extended,
 * so generated customers have a balance but no documents.
 */
import type { Company } from './company';
import { categoryRows, productRow, stockRows, unitPriceRows } from './goods';
import { priceTags, specialPriceRow } from './prices';
import { TOWNS } from './profile';
import { numberOf, readProducts, type Source } from './sources';
import { type Row, readLines, Table } from './table';
import { trading } from './trading';

/** The first demo company with the data of a large wholesaler, for benchmarks. */

const PRODUCTS = 30_000;
/**
 * The totals include the rows the company already has; enlarge generates only the difference.
 */
const SPECIAL_PRICES = 200_000;
const CUSTOMERS = 10_000;
/** The number of product series in each group. */
const GROUPS_EACH = 75;
/** Higher than the ids of the demo company's groups. */
const FIRST_GROUP = 1000;

const SERIES =
  'Amanah,Bayu,Cahaya,Damai,Embun,Fajar,Gemilang,Harum,Indah,Jernih,Kasih,Lestari,Melati,Nilam,Ombak,Permata,Rimba,Sinaran,Teratai,Utama,Wangi,Zamrud,Kencana,Mutiara,Pelangi'.split(
    ',',
  );
/**
 * Ten kinds and 25 series give 250 different names for a base product before a number has to be
 * added.
 */
const KINDS = ['Original', 'Extra', 'Lite', 'Premium', 'Family', 'Halia', 'Pandan', 'Pedas', 'Jumbo', 'Mini'];
const SHOPS = 'Kedai Runcit,Pasar Mini,Restoran,Kopitiam,Minimart,Borong,Kantin,Gerai,Bakeri,Katering'.split(
  ',',
);

function generatedProducts(count: number) {
  const { sources: base, categories } = readProducts(trading);
  // The top-level category of each product line. It is looked up with the same index as the base
  // products, so both lists must keep the order of the profile.
  const parents = readLines(trading.products).map((parts) => String(parts[3]?.split(' > ')[0]));
  const sources = Array.from({ length: count }, (_, place): Source => {
    const source = base[place % base.length] as Source;
    // How many times the base list has been used up. With 40 base products, place 85 is the base
    // product at index 5 in turn 2, and its code ends in -003.
    const turn = Math.floor(place / base.length);
    const series = SERIES[turn % SERIES.length] ?? '';
    const kind = KINDS[Math.floor(turn / SERIES.length) % KINDS.length] ?? '';
    // Turn 27 is series 2, kind 1, round 0. Turn 250 is back at the first series and kind but in
    // round 1, so its name ends in 2 and stays unique.
    const round = Math.floor(turn / SERIES.length / KINDS.length);
    // Prices vary from 80% to 129% of the base price. A group holds one base product at turns 75
    // apart: base index 2 in turn 80 gets 1000 + 150 + 5 = 1155, as in turn 5. As 75 is a multiple
    // of the 25 series, the whole group shares one brand.
    return {
      ...source,
      code: `${source.code}-${String(turn + 1).padStart(3, '0')}`,
      name: `${series} ${source.name} ${kind}${round ? ` ${round + 1}` : ''}`,
      brand: series,
      category: numberOf(categories, `${parents[place % base.length]} > ${series}`),
      price: Number((source.price * (0.8 + (turn % 50) / 100)).toFixed(2)),
      group: FIRST_GROUP + (place % base.length) * GROUPS_EACH + (turn % GROUPS_EACH),
    };
  });
  return { sources, categories };
}

/** Each group is sold under its first product. */
function generatedGroups(sources: Source[]): Row[] {
  const leaders = new Map<number, Source>();
  // Only the first product of a group is kept, and the map preserves that order.
  for (const source of sources) if (!leaders.has(source.group)) leaders.set(source.group, source);
  return [...leaders].map(([grp_id, { name, brand, code, picture }]) => ({
    grp_id,
    grp_name: name,
    grp_description: brand,
    grp_product_code: code,
    grp_image: picture,
    grp_filter: brand,
    grp_status: 1,
  }));
}

function generatedCustomers(count: number): { rows: Row[]; relations: Row[] } {
  const towns = Object.keys(TOWNS);
  const categories = ['RETAIL', 'WHOLESALE', 'HORECA', ''];
  const relations: Row[] = [];
  const rows = Array.from({ length: count }, (_, place): Row => {
    const town = towns[place % towns.length] ?? '';
    const [latitude = 0, longitude = 0, state] = TOWNS[town] ?? [];
    const series = SERIES[Math.floor(place / SHOPS.length) % SERIES.length];
    const id = 10_001 + place;
    // The relation and the agents field of the row below both assign salesperson 2, so they have
    // to be changed together.
    relations.push({
      salesperson_customer_id: `${id}-2`,
      customer_id: id,
      salesperson_id: 2,
      active_status: 1,
    });
    const street = `${1 + (place % 200)} Jalan ${series} ${1 + (place % 30)}`;
    const postcode = String(40_000 + (place % 9000));
    // The number in the name rises every 250 customers, which is 10 shops times 25 series, so
    // names don't repeat. Place 260 becomes "Kedai Runcit Bayu 2". If either list changes in
    // length, the 250 must follow.
    return {
      cust_id: id,
      cust_code: `301-${String(place).padStart(5, '0')}`,
      created_date: '2021-03-01',
      cust_company_name: `${SHOPS[place % SHOPS.length]} ${series} ${1 + Math.floor(place / 250)}`,
      cust_incharge_person: SERIES[(place * 7) % SERIES.length],
      cust_reference: '',
      cust_email: '',
      cust_tel: `012-55${String(place).padStart(5, '0')}`,
      cust_fax: '',
      cust_remark: '',
      billing_address1: street,
      billing_address2: `Taman ${SERIES[(place * 3) % SERIES.length]}`,
      billing_address3: '',
      billing_address4: '',
      billing_city: town,
      billing_state: state,
      billing_zipcode: postcode,
      billing_country: 'Malaysia',
      shipping_address1: street,
      shipping_address2: '',
      shipping_address3: '',
      shipping_address4: '',
      shipping_city: town,
      shipping_state: state,
      shipping_zipcode: postcode,
      shipping_country: 'Malaysia',
      termcode: '30 DAYS',
      selling_price_type: categories[place % categories.length],
      current_balance: (place * 13) % 5000,
      credit_limit: '10000',
      latitude: latitude + (place % 97) / 1000,
      longitude: longitude + (place % 89) / 1000,
      customer_status: '1',
      agents: ['2'],
      attachments: [],
    };
  });
  return { rows, relations };
}

/** Generates this many special prices, grouped by product. */
function generatedSpecialPrices(count: number, sources: Source[], customers: Row[]): Row[][] {
  // The first four prices of a product apply to customer categories, in this order. Any further
  // ones are agreed with single customers.
  const steps = [
    { category: 'WHOLESALE', from: 1, part: 0.94, remark: 'Wholesale' },
    { category: 'WHOLESALE', from: 12, part: 0.9, remark: 'Wholesale from 12' },
    { category: 'HORECA', from: 1, part: 0.92, remark: 'Restaurants' },
    { category: 'RETAIL', from: 24, part: 0.95, remark: 'Carton price' },
  ];
  const each = Math.floor(count / sources.length);
  // The remainder is spread over the first products: 10 prices for 4 products are dealt out as 3,
  // 3, 2 and 2.
  const oneMore = count % sources.length;
  let id = 1_000_000;
  return sources.map((source, place) =>
    Array.from({ length: each + (place < oneMore ? 1 : 0) }, (_, step) => {
      // The multipliers scatter the agreed prices over the customers. Place 2 at step 5 picks
      // index 34 + 505 = 539, wrapped around if the list is shorter.
      const { part, ...tag } = steps[step] ?? {
        customer: String(customers[(place * 17 + step * 101) % customers.length]?.cust_code),
        part: 0.9,
        remark: 'Agreed price',
      };
      return specialPriceRow(source, id++, { ...tag, price: source.price * part });
    }),
  );
}

export function enlarge({ tables }: Company) {
  // Read before the tables are replaced. Generated products count on from here, so their ids and
  // barcodes follow those of the existing products.
  const first = tables.products.rows.length;
  const { sources, categories } = generatedProducts(PRODUCTS - first);
  const { rows, relations } = generatedCustomers(CUSTOMERS - tables.customers.rows.length);
  const missing = SPECIAL_PRICES - tables.specialPrices.rows.length;
  const specials = generatedSpecialPrices(missing, sources, rows);
  const warehouses = readLines(trading.warehouses);
  // Stock and ids use the shifted place, but the special prices are looked up with the plain one
  // because they were generated for this list alone.
  const products = sources.map((source, place) =>
    productRow(
      source,
      first + place,
      stockRows(source, first + place, warehouses),
      priceTags(specials[place] ?? []),
    ),
  );
  // Needs the same shift as the products, or the barcodes of the main units would no longer match.
  const unitPrices = sources.flatMap((source, place) => unitPriceRows(source, first + place));

  // Builds a new table with the same key instead of adding to the old one, so a reference to the
  // old table doesn't see the added rows.
  const extend = (table: Table, added: Row[]) => new Table(table.key, table.rows.concat(added));
  tables.products = extend(tables.products, products);
  tables.unitPrices = extend(tables.unitPrices, unitPrices);
  tables.specialPrices = extend(tables.specialPrices, specials.flat());
  tables.customers = extend(tables.customers, rows);
  tables.relations = extend(tables.relations, relations);
  tables.groups = extend(tables.groups, generatedGroups(sources));
  // Replaced rather than extended, because the rows are made from the whole category map, which
  // starts with the profile's own categories.
  tables.categories = new Table('category_id', categoryRows(categories));
}
