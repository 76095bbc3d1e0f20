/*
 * Checks how a setting's text from the server turns into flags, mostly through tables of cases.
 * For each case, the shared flags are filled with the values from before, one setting is applied,
 * and the result is compared. The last test applies whole lists, where defaults come into play as
 * well.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { clearFlags, type FeatureFlags, flags } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { applyModuleSwitches, applySwitch, type Variant } from './applyModuleSwitches';

/**
 * Changes the shared object in place, because the code under test writes to that same object.
 * Clearing first keeps flags of an earlier case out of the result.
 */
const fill = (values: FeatureFlags): void => {
  clearFlags();
  Object.assign(flags, values);
};

/** [setting, text from the server, flags after, flags before, variant] */
type Case = readonly [string, string, FeatureFlags, FeatureFlags?, Variant?];

/**
 * These rows name all the flags left afterwards, so an unexpected extra flag fails too. '2 lenses'
 * gives '2', '2.50' gives '2.5', and text without a leading number gives 'null'. For the decimal
 * points, '', '-1' and '200' leave the earlier 2 in place. 'constructor' is a name every plain
 * object inherits, and it must not be taken for a known setting.
 */
const cases: readonly Case[] = [
  // Plain values keep their format
  ['app_camera', '1', { app_camera: '1' }],
  ['app_camera', '2 lenses', { app_camera: '2' }],
  ['app_camera', '', { app_camera: 'null' }],
  ['app_camera', '{"enable":"1"}', { app_camera: 'null' }],
  ['app_exclude_uomprice', '2.50', { app_exclude_uomprice: '2.5' }],
  ['app_geocode_google', '01', { app_geocode_google: true }],
  ['discount_method', '1', { discount: '1' }],
  ['constructor', '1', {}],

  // Amounts keep their decimals with invalid values
  ['app_decimal_points', '3', { app_decimal_points: 3 }, { app_decimal_points: 2 }],
  ['app_decimal_points', '', { app_decimal_points: 2 }, { app_decimal_points: 2 }],
  ['app_decimal_points', '-1', { app_decimal_points: 2 }, { app_decimal_points: 2 }],
  ['app_decimal_points', '200', { app_decimal_points: 2 }, { app_decimal_points: 2 }],

  // Settings that accept only certain formats
  ['app_qty_rule', '{"a":1}', { app_qty_rule: '0' }, { app_qty_rule: '0' }],
  ['app_qty_rule', '{"2":{"a":1}}', { app_qty_rule: [{ a: 1 }] }, { app_qty_rule: '0' }],
  ['app_qty_rule', '[{"a":1}]', { app_qty_rule: [{ a: 1 }] }, { app_qty_rule: '0' }],
  ['app_catalog_filter', 'x', {}],
  ['app_catalog_filter', '{"a":1}', { app_catalog_filter: '0' }],
  ['app_product_search', 'abc', { app_product_search: '0' }, { app_product_search: { sales: 'q' } }],
  ['app_pdf_block', 'abc', { app_pdf_block: false }],
  ['app_bank', '0', { app_bank: ['A'] }, { app_bank: ['A'] }],

  // Objects with members
  ['app_salesorder', '{"enable":"0"}', {}],
  ['app_salesorder', '{"enable":"0"}', { app_salesorder: '1' }, { app_salesorder: '1' }],
  ['app_foc_qty', '{"enable":"0"}', { app_foc_qty: '1' }, { app_foc_qty: '1' }],
  ['app_foc_qty', '0', { app_foc_qty: '0' }, { app_foc_qty: '1' }],
  ['app_category', '{}', {}, { app_category_force_sort: 'product_name' }],
  ['app_checkin', '', { app_checkin: 'null' }],
  ['app_last_doc', '1', { app_last_doc: '1', app_last_doc_qty: '-1' }],
  ['app_last_doc', 'x', { app_last_doc: '0' }],
  ['app_delivery_status', '1', { app_delivery_status: '1', app_delivery_options: [] }],
  ['app_delivery_status', 'x', {}],
  [
    'app_stock_transfer',
    '{"enable":"0","lock":"1"}',
    { app_stock_transfer: false, app_stock_transfer_wh_lock: true },
  ],
  ['app_stock_transfer', '{"enable":true}', { app_stock_transfer: true }],
  [
    'app_exchange_item',
    '{"enable":"1","include_invoice":"0"}',
    { app_exchange_item: '1', app_exchange_include_cn: '0', app_exchange_include_invoice: '0' },
  ],
  ['app_cost_price', '{"id":[3,"7"]}', { cost_price: '1' }],
  ['app_cost_price', '{"id":[3,8]}', { cost_price: '0' }, { cost_price: '1' }],
  ['app_cost_price', '{"id":{"1":7}}', { cost_price: '1' }],
  ['app_cost_price', '{"id":7}', { cost_price: '0' }],

  // Unchanged by a refresh
  ['app_map_key', 'key', { app_map_key: 'key' }, {}, 'start'],
  ['app_map_key', 'key', {}],
];

/** Settings that also set other flags. */
const partly: readonly Case[] = [
  [
    'app_payment',
    '1',
    { app_payment: '1', app_payment_ko: '1', app_payment_date: '0', app_payment_selforder: {} },
    { app_payment_selforder: { old: 1 } },
    'start',
  ],
  [
    'app_payment',
    '{"enable":"1","date":1}',
    { app_payment: '1', app_payment_ko: '0', app_payment_date: '1', app_payment_selforder: { old: 1 } },
    { app_payment_selforder: { old: 1 } },
  ],
  [
    'app_special_price',
    '{"show_qty":"0","set_qty":"1","enable":"1"}',
    { app_special_price_qty_show: '0', app_special_price_qty: '1', app_special_price: '1' },
  ],
  ['app_quotation', '{"enable":"1"}', { app_quotation: '1', app_quot_name: '', app_quot_eTitleZh: '' }],
  [
    'app_salesorder',
    '{"name":"Order","new_title":"New"}',
    { app_salesorder_name: 'Order', app_salesorder_nTitle: 'New', app_salesorder_sTitle: '' },
  ],
  [
    'app_bt_printer',
    '{"enable":"1","note":"1"}',
    { app_bt_printer: '1', app_bt_show_note: '1', app_bt_space: '0', app_bt_footer: '0' },
  ],
  ['app_display_qty', '{}', { app_toggle_qty: '0', app_mirror_quantity_rule: 99999999 }],
];

/**
 * The expected flags are skipped here and compared by the caller. Without further entries, a case
 * starts with no flags and runs as a 'refresh', which is why the second app_map_key row expects
 * nothing. The result is the shared object itself, so it has to be compared before the next case
 * fills it.
 */
const apply = ([module, text, , before = {}, variant = 'refresh']: Case): FeatureFlags => {
  fill(before);
  applySwitch({ module, switch: text }, variant);
  return flags;
};

describe('one setting', () => {
  // The app_cost_price rows depend on this: 7 is found in [3,"7"] and in {"1":7}, but not in
  // [3,8]. A bare 7 isn't a list and gives '0'.
  beforeEach(() => deviceStore.set('salesperson_id', '7'));
  // toEqual compares the whole set of flags.
  for (const row of cases) it(`${row[0]} ${row[1]}`, () => expect(apply(row)).toEqual(row[2]));
  // toMatchObject checks just the flags named in the row, as these settings may set more. In the
  // app_payment rows, '1' at the start empties app_payment_selforder, while the object applied by
  // a refresh keeps the old one.
  for (const row of partly) it(`${row[0]} ${row[1]}`, () => expect(apply(row)).toMatchObject(row[2]));
});

describe('all settings', () => {
  it('start with the defaults each time; other flags keep their values', () => {
    fill({});
    // Without any rows, just the defaults are set. A new flag with a default changes the count
    // below, and the one in the Heart test too.
    applyModuleSwitches([], 'start');
    expect(Object.keys(flags)).toHaveLength(21);
    expect(flags).toMatchObject({ app_decimal_points: 2, app_aging_report: '1' });

    const rows = [
      { module: 'app_aging_report', switch: '0' },
      { module: 'app_showmin_price', switch: '0' },
      { module: 'app_camera', switch: '1' },
    ];
    // Stored rows win over the defaults: both '0' values replace a '1'.
    applyModuleSwitches(rows, 'refresh');
    expect(flags).toMatchObject({ app_aging_report: '0', app_showmin_price: '0' });
    // With the rows gone, the two flags return to their default '1'. app_camera has no default, so
    // a refresh leaves its earlier value alone; only clearing the flags removes it.
    applyModuleSwitches([], 'refresh');
    expect(flags).toMatchObject({ app_aging_report: '1', app_showmin_price: '1', app_camera: '1' });
  });
});
