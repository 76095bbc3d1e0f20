/*
 * Produces the settings table of a demo company, with one row per module and its value as text.
 * The shared switches come first, values derived from the profile are laid over them, and the
 * company's own settings come last. The merged object is then flattened into rows, where nested
 * values turn into JSON. Since the merge happens on an object, a module occurs once in the table,
 * which its key depends on.
 */
import type { Profile } from './profile';
import { readProducts } from './sources';
import { type Row, Table } from './table';

/** Feature switches shared by all demo companies. They enable all menu entries and most features. */
const SWITCHES: Record<string, unknown> = {
  app_lock_unknown: 0,

  app_mch_profile: 1,
  app_profile: { enable: '1', multi_warehouse: '1' },
  app_service_request: { enable: '1', udf: { sort: ['sched_datetime'], edit_time: 1 } },
  app_checkin: {
    enable: '1',
    has_sched: '1',
    add_tag: '1',
    udf: [
      {
        code: 'result',
        name: 'Result of the visit',
        type: 'select',
        required: 1,
        options: [
          { name: 'Order taken', value: '1' },
          { name: 'Nothing needed', value: '2' },
          { name: 'Closed', value: '3' },
        ],
      },
      {
        code: 'shelf',
        name: 'Shelf',
        type: 'input',
        required: 0,
        options: [{ name: 'Metres of shelf', value: 'metres', required: 0 }],
      },
    ],
  },
  app_catalog: { enable: '1', out_qty: '1', multi_uom: '1' },
  app_product: { enable: '1' },
  app_price_history: 1,
  app_purchase_request: 1,
  app_stock_transfer: 1,
  app_stocktake: 1,
  app_quotation: 1,
  app_salesorder: 1,
  app_cash_sales: { enable: '1', payment: '1' },
  app_invoice: { enable: '1', payment: '1' },
  app_delivery_order: 1,
  app_credit_note: 1,
  app_consignment: 1,
  app_delivery_schedule: 1,
  app_delivery_status: {
    enable: '1',
    options: { 'Klang Valley': ['Main entrance', 'Loading bay', 'Kitchen door'], 'Self pick-up': 1 },
  },
  app_payment: { enable: '1', knockoff: '1', date: '1' },
  app_self_statement: { enable: '1' },
  app_outstanding_so: 1,
  app_event_items: {
    enable: '1',
    names: [
      { name: 'Buy one item', value: '1' },
      { name: 'Buy all, choose your gift', value: '1.*' },
      { name: 'Buy any, one gift', value: '*.1' },
      { name: 'Mix and match', value: '*.*' },
    ],
  },
  app_dynamic_webview: {
    enable: '1',
    name: 'Web',
    name_zh: '网页',
    icon: 'globe',
    icon_family: 'font-awesome',
    link: 'http://office.invalid/news',
  },

  app_location: 0,
  app_camera: 1,
  app_new_customer: 1,
  app_show_doc_sign: { enable: '1' },
  app_nearest_loc: 1,
  app_cust_insight: 1,
  app_last_doc: 1,
  app_item_group: 1,
  app_item_package: { enable: '1', has_quantity: '1', multiply: '1' },
  app_barcode: { enable: '1', scan_pkg: '1' },
  app_return_item: 1,
  app_exchange_item: { enable: '1' },
  app_overall_discount: 1,
  app_stktake_history: 1,
  app_stock_balance: 1,
  app_po_request: 1,
  app_sync_all: 1,
  app_show_data_recovery: 1,
  app_bt_printer: {
    enable: '1',
    type: '0',
    include_itemcode: '1',
    show_print_count: '1',
    note: '1',
    remark: '1',
    logo: '1',
    footer: '1',
    shipping_address: '1',
    branch_name: '1',
    branch_shipping_address: '1',
  },
  app_bank: ['Bank Utara', 'Bank Selatan', 'Bank Pantai'],
  app_remark_options: [
    { name: 'urgent', title: 'Deliver first' },
    { name: 'call', title: 'Call before delivery' },
  ],
  app_remark_prefilled: ['FREE OF CHARGE', 'REPLACE DAMAGED GOODS', 'NEW PRICE FROM NEXT MONTH'],
  app_cart_udf: [
    {
      code: 'pay_by',
      name: 'Payment by',
      type: 'select',
      required: 0,
      options: [
        { name: 'In cash', value: '1' },
        { name: 'Bank transfer', value: '2' },
        { name: 'By cheque', value: '3' },
      ],
    },
    {
      code: 'po',
      name: 'Customer reference',
      type: 'input',
      required: 0,
      document: 'sales',
      options: [{ name: 'Purchase order number', value: 'po_no', required: 0 }],
    },
  ],
  app_bt_print_udf: [
    {
      code: 'route',
      header: "Today's route",
      body: 'Customers and what they owe',
      api_path: 'report/route',
      bt_print: '0',
      pdf_view: '1',
    },
    {
      code: 'balances',
      header: 'Balances',
      body: 'What the customers owe, for the receipt printer',
      api_path: 'report/balances',
      bt_print: '1',
      pdf_view: '0',
      hide_date: '1',
    },
  ],
  app_cost_price: { id: [1] },
  app_sp_group: { 1: 1 },
  app_technicians: { 1: [6], 6: 1 },
  /** The documents that each role can create during a visit. */
  app_restrictions: {
    settings: {},
    check_in: {
      1: { new: ['sales', 'invoice', 'cash', 'credit', 'deliveryorder', 'stocktake'] },
      2: { new: ['sales', 'invoice', 'cash', 'credit', 'stocktake'] },
      3: { new: ['cash', 'credit'] },
      4: { new: ['stocktake', 'sales'], add_new_end: 0, rating: 1 },
      5: { new: ['sales'], rating: 1 },
    },
    stocktake: { 4: { new: ['check_in'] } },
  },
  app_role_exclude: { 4: ['payment', 'invoice->new', 'cashsales'], 5: ['consignment', 'credit_note'] },
  app_landing_page_role: { 3: 'cash', 4: 'MchProfile', 5: 'ServiceRequest' },
  sched_tags: { SERVICE: ['FILTER', 'LEAK', 'NOISE'], SITE: ['LIFT', 'PARKING'] },
};

/**
 * Objects and arrays become JSON, other values plain text: 1 gives "1", and { enable: '1' } gives
 * {"enable":"1"}. A reader of the table therefore has to parse the status of nested modules. Null
 * counts as an object here and gives the text "null".
 */
const asSwitch = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : String(value));

/**
 * Takes a plain settings object, so it works for a partial set as well as for the merged one. A
 * list such as the bank names stays together in the status of a single row.
 */
export const moduleRows = (settings: Row) =>
  Object.entries(settings).map(([module, value]) => ({ module, status: asSwitch(value) }));

/**
 * Reads the product list of the profile again just to collect the brands, so the catalogue filter
 * follows the products without a list of its own.
 */
export function settingsTable(profile: Profile) {
  // A detail that the profile leaves out is undefined here and disappears from the JSON, so the
  // contacts then simply lack that key.
  const { phone, email, website } = profile.details;
  // The set removes repeated brands and keeps the order of their first appearance: A, B, A gives
  // A, B. It is spread into an array below because a set would turn into an empty object in JSON.
  const brands = new Set(readProducts(profile).sources.map(({ brand }) => brand));
  // Later entries win, so the order of the spreads matters. A company's setting replaces the
  // shared value as a whole and isn't merged with it: a profile that sets app_payment to { enable:
  // '1' } loses the knockoff and date options. It can also override the client name and the brand
  // filter, as it comes after them.
  return new Table(
    'module',
    moduleRows({
      ...SWITCHES,
      app_client: profile.name,
      app_client_info: profile.details,
      app_contacts: { phone, email, website },
      app_catalog_filter: [{ k: 'Brand', v: [...brands] }],
      ...profile.settings,
    }),
  );
}
