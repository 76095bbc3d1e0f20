/*
 * Holds the table that translates settings into feature flags, where the text of one setting may
 * carry an object that drives several flags at once. Each entry is data: a `SwitchRule` pairs
 * flags with `Reading` functions, and a reading turns the said text or member and the flag's
 * previous value into the new one. The choice of reading decides what a missing member does, so
 * two similar rows can behave differently. `as const satisfies` checks the entries against
 * `SwitchRule` yet keeps their literal names, from which `Named` and `SetBy` derive the union
 * `StructuredFlag` at compile time.
 */
import { NO, NOT_EXIST, YES } from '@/foundation/constants/values';
import type { FeatureFlags, FlagName } from '@/foundation/state/flags';
import {
  always,
  asSaid,
  countsAsZeroOrOne,
  isFilled,
  isWholeOne,
  isZeroOrOne,
  label,
  limit,
  lists,
  listsInside,
  namesUser,
  on,
  onExactly,
  onIfSaid,
  type Reading,
  setOff,
  setOn,
  trueIfOne,
  value,
  valueIfSaid,
  valueOr,
  when,
  wholeText,
} from './readings';

/**
 * The reading receives the member's value, or `undefined` if the object lacks it, and its result
 * becomes the flag. For a missing member, `setOn` and `valueIfSaid` keep the previous value, `on`
 * and `value` give NO, and `label` gives an empty text. For a said "0", `setOn` still keeps the
 * previous value, so a flag that was YES stays YES, while `on` gives NO and `value` passes "0"
 * through. Swapping one reading for another therefore changes what survives from an earlier
 * reading, even where both agree on "1".
 */
type Member = readonly [flag: FlagName, reading: Reading, member: string];

/** Describes how a setting changes flags. Members are applied in this order. */
export interface SwitchRule {
  /** Applied first, but only at app start and when the user or company has changed. */
  readonly atStart?: SwitchRule;
  /**
   * Fixed values that need no text to be read. They matter for flags read by `setOn` or `setOff`,
   * which move a flag in one direction only and otherwise keep what it had: without a starting
   * value, a YES from an earlier reading would outlast the member that caused it. For example,
   * `app_special_price` starts `app_special_price_qty` at YES, and {"set_qty":"0"} turns it to NO
   * through `setOff`; once `set_qty` is gone, the starting value brings YES back. A flag that
   * starts at the one value its reading can give would never change.
   */
  readonly first?: FeatureFlags;
  /** Read from the whole text if it contains no object or if there are no `members`. */
  readonly plain?: Readonly<Partial<Record<FlagName, Reading>>>;
  /**
   * A flag can appear both here and in `plain`, and the two readings needn't agree. For
   * `app_quotation`, the plain text "1 yes" becomes "1", since `wholeText` parses the leading
   * number, while an `enable` of "1 yes" is passed on by `value` as it stands. Wrapped readings
   * work from the inside out: in `listsInside(valueOr([]))` a missing member first becomes an
   * empty list, and the conversion of lists comes after. With `when(isFilled, ...)` an empty text
   * or the number 0 leaves the flag as it was, but the text "0" is filled and gets read.
   */
  readonly members?: readonly Member[];
  /** Read only if the object has a `name`. */
  readonly named?: readonly Member[];
}

/** Custom titles for a type of document. */
const titles = <Prefix extends 'app_quot' | 'app_salesorder'>(prefix: Prefix) =>
  [
    [`${prefix}_name`, label, 'name'],
    [`${prefix}_nameZh`, label, 'name_zh'],
    [`${prefix}_nTitle`, label, 'new_title'],
    [`${prefix}_nTitleZh`, label, 'new_title_zh'],
    [`${prefix}_eTitle`, label, 'edit_title'],
    [`${prefix}_eTitleZh`, label, 'edit_title_zh'],
    [`${prefix}_sTitle`, label, 'saved_title'],
    [`${prefix}_sTitleZh`, label, 'saved_title_zh'],
    [`${prefix}_trTitle`, label, 'transferred_title'],
    [`${prefix}_trTitleZh`, label, 'transferred_title_zh'],
  ] as const;

/** Settings that can contain an object for several flags, and those whose flag has a different name. */
export const structuredSwitches = {
  discount_method: { plain: { discount: wholeText } },
  app_outstanding_so: { plain: { outstanding_so: wholeText } },
  app_map_key: { atStart: { plain: { app_map_key: asSaid } } },

  // Document types
  app_salesorder: {
    plain: { app_salesorder: wholeText },
    members: [
      ['app_salesorder', setOn, 'enable'],
      ['app_salesorder_payment', setOn, 'payment'],
    ],
    named: titles('app_salesorder'),
  },
  app_invoice: {
    plain: { app_invoice: wholeText },
    members: [
      ['app_invoice', setOn, 'enable'],
      ['app_invoice_payment', setOn, 'payment'],
    ],
  },
  app_cash_sales: {
    plain: { app_cash_sales: wholeText },
    members: [
      ['app_cash_sales', setOn, 'enable'],
      ['app_cash_sales_payment', setOn, 'payment'],
    ],
  },
  app_credit_note: {
    first: { app_credit_note_restrict: NO },
    plain: { app_credit_note: wholeText },
    members: [
      ['app_credit_note', setOn, 'enable'],
      ['app_credit_note_restrict', setOn, 'restrict'],
    ],
  },
  app_quotation: {
    plain: { app_quotation: wholeText },
    members: [['app_quotation', value, 'enable'], ...titles('app_quot')],
  },
  app_purchase_request: {
    plain: { app_purchase_request: isWholeOne },
    members: [
      ['app_purchase_request', trueIfOne, 'enable'],
      ['app_purchase_request_lock_wh', trueIfOne, 'lock'],
    ],
  },
  app_stock_transfer: {
    plain: { app_stock_transfer: wholeText },
    members: [
      ['app_stock_transfer', when(isFilled, isWholeOne), 'enable'],
      ['app_stock_transfer_wh', when(isFilled, asSaid), 'wh_code'],
      ['app_stock_transfer_wh_lock', when(isFilled, isWholeOne), 'lock'],
      ['app_stock_transfer_fromwh_lock', when(isFilled, isWholeOne), 'lock_from_wh'],
    ],
  },
  checkout_api: {
    members: [
      ['checkout_restrict_save', on, 'restrict_save'],
      ['checkout_restrict_delete', on, 'restrict_delete'],
    ],
  },
  app_last_doc: {
    plain: { app_last_doc: onExactly, app_last_doc_qty: when(isZeroOrOne, always(NOT_EXIST)) },
    members: [
      ['app_last_doc', value, 'enable'],
      ['app_last_doc_qty', valueOr(NOT_EXIST), 'quantity'],
    ],
  },
  app_show_doc_sign: {
    plain: { app_show_doc_sign: wholeText },
    members: [
      ['app_show_doc_sign', value, 'enable'],
      ['app_show_doc_rating', value, 'has_rating'],
    ],
  },

  // Payment and statements
  app_payment: {
    atStart: { first: { app_payment_selforder: {} } },
    first: {
      app_payment: NO,
      app_payment_ko: NO,
      app_payment_date: NO,
      app_payment_bt_title: NO,
      app_payment_online: NO,
    },
    plain: { app_payment: wholeText, app_payment_ko: always(YES) },
    members: [
      ['app_payment', setOn, 'enable'],
      ['app_payment_ko', setOn, 'knockoff'],
      ['app_payment_date', setOn, 'date'],
      ['app_payment_bt_title', valueIfSaid, 'bt_title'],
      ['app_payment_online', valueIfSaid, 'online_payment'],
      ['app_payment_online_mandatory', valueIfSaid, 'payment_mandatory'],
      ['app_payment_online_full', valueIfSaid, 'full_payment'],
      ['app_payment_selforder', lists(valueIfSaid), 'selforder'],
    ],
  },
  app_self_statement: {
    plain: {
      app_self_statement: always(NO),
      app_self_sign_monthly: always(NO),
      app_self_overall_statement: always(NO),
    },
    members: [
      ['app_self_statement', value, 'enable'],
      ['app_self_sign_monthly', value, 'sign_monthly'],
      ['app_self_overall_statement', value, 'overall_statement'],
    ],
  },

  // Document lines and prices
  app_foc_qty: { plain: { app_foc_qty: wholeText }, members: [['app_foc_qty', setOn, 'enable']] },
  app_exchange_item: {
    first: { app_exchange_include_invoice: YES },
    plain: { app_exchange_item: wholeText },
    members: [
      ['app_exchange_item', setOn, 'enable'],
      ['app_exchange_include_cn', onExactly, 'include_cn'],
      ['app_exchange_include_invoice', setOff, 'include_invoice'],
    ],
  },
  app_cost_price: { first: { cost_price: NO }, members: [['cost_price', namesUser, 'id']] },
  app_item_project: {
    plain: { app_item_project: wholeText, app_item_project_bycust: always(NO) },
    members: [
      ['app_item_project', setOn, 'enable'],
      ['app_item_project_bycust', setOn, 'filter_bycust'],
    ],
  },
  app_special_price: {
    first: {
      app_special_price: NO,
      app_special_price_cust: NO,
      app_special_price_prompt: NO,
      app_special_price_qty: YES,
      app_special_calc_disc: NO,
      app_special_price_qty_show: YES,
      first_priority_cust: NO,
      prod_info_price_tag: YES,
      on_qty_disc: NO,
      app_special_price_first: NO,
      app_either_one: NO,
    },
    members: [
      ['app_special_price', setOn, 'enable'],
      ['app_special_price_cust', setOn, 'cust_depended'],
      ['app_special_price_prompt', setOn, 'price_replace_prompt'],
      ['app_special_price_qty', setOff, 'set_qty'],
      ['app_special_calc_disc', setOn, 'calc_discount'],
      ['app_special_price_qty_show', setOff, 'show_qty'],
      ['first_priority_cust', setOn, 'first_priority_cust'],
      ['prod_info_price_tag', setOff, 'prod_info_price_tag'],
      ['on_qty_disc', setOn, 'on_qty_disc'],
      ['app_special_price_first', setOn, 'pick_first'],
      ['app_either_one', setOn, 'either_one'],
    ],
  },
  app_item_package: {
    first: { app_item_package: NO, app_item_package_qty: NO, app_item_package_qty_multi: NO },
    members: [
      ['app_item_package', setOn, 'enable'],
      ['app_item_package_qty', setOn, 'has_quantity'],
      ['app_item_package_qty_multi', setOn, 'multiply'],
    ],
  },
  app_add_product_rule: {
    members: [
      ['apr_round_subtotal', on, 'round_subtotal'],
      ['apr_discount_per_unit', on, 'discount'],
      ['apr_warehouse_code', on, 'warehouse_code'],
      ['apr_cust_needed', on, 'cust_needed'],
      ['apr_min_price', on, 'min_price'],
      ['apr_disable_replacement', on, 'disable_replacement'],
      ['apr_has_tax_incl', on, 'has_tax_incl'],
      ['apr_new_cust', value, 'new_cust'],
      ['apr_has_tax', value, 'has_tax'],
      ['apr_custom_calc', valueOr(false), 'custom_calc'],
    ],
  },
  app_display_qty: {
    members: [
      ['app_toggle_qty', lists(value), 'hide'],
      ['app_ready_qty_label', value, 'ready_title'],
      ['app_available_qty_label', value, 'available_title'],
      ['app_restrict_qty', value, 'restrict_qty'],
      ['app_hide_quantity', value, 'no_qty'],
      ['app_mirror_quantity', on, 'mirror_quantity'],
      ['app_mirror_quantity_rule', limit, 'mirror_quantity_rule'],
    ],
  },

  // Products
  app_product: {
    members: [
      ['app_product', onExactly, 'enable'],
      ['app_product_lumosearch', onExactly, 'lumosearch'],
      ['app_product_random_search', onExactly, 'random_search'],
    ],
  },
  app_category: { members: [['app_category_force_sort', asSaid, 'force_sort']] },
  app_catalog: {
    members: [
      ['app_catalog', setOn, 'enable'],
      ['app_catalog_lumosearch', setOn, 'lumosearch'],
      ['app_catalog_out_qty', setOn, 'out_qty'],
      ['app_catalog_sort_type', when(isFilled, asSaid), 'sort_type'],
      ['list_view_restrict', lists(valueIfSaid), 'list_view_restrict'],
      ['hide_discount', valueIfSaid, 'hide_discount'],
      ['hide_qty', valueIfSaid, 'hide_qty'],
      ['disable_price', valueIfSaid, 'disable_price'],
      ['multi_uom', valueIfSaid, 'multi_uom'],
      ['restrict_minprice', valueIfSaid, 'restrict_minprice'],
    ],
  },
  app_event_items: {
    members: [
      ['app_event_items', on, 'enable'],
      ['app_event_names', lists(value), 'names'],
    ],
  },
  app_barcode: {
    plain: { app_barcode: wholeText },
    members: [
      ['app_barcode', setOn, 'enable'],
      ['app_barcode_fast_add', setOn, 'fast_add'],
      ['app_barcode_scan_serial_remark', setOn, 'scan_serial_remark'],
      ['app_barcode_scan_pkg', setOn, 'scan_pkg'],
    ],
  },

  // Customers, visits and service
  app_cust_insight: {
    plain: { app_cust_insight: wholeText },
    members: [
      ['app_cust_insight', setOn, 'enable'],
      ['app_insight_dateOptions', lists(valueIfSaid), 'dateOptions'],
    ],
  },
  app_checkin: {
    plain: { app_checkin: wholeText },
    members: [
      ['app_checkin', value, 'enable'],
      ['app_checkin_addtag', value, 'add_tag'],
      ['app_checkin_udf', lists(value), 'udf'],
      ['app_checkin_has_sched', value, 'has_sched'],
      ['app_checkin_hidemap', onIfSaid, 'hide_map'],
      ['app_checkin_hidetime', onIfSaid, 'hide_time'],
      ['app_checkin_skipbind', onIfSaid, 'skip_bind'],
    ],
  },
  app_service_request: {
    plain: { app_service_request: wholeText, app_service_request_udf: always(NO) },
    members: [
      ['app_service_request', value, 'enable'],
      ['app_service_request_udf', lists(value), 'udf'],
    ],
  },
  app_delivery_status: {
    plain: {
      app_delivery_status: when(countsAsZeroOrOne, wholeText),
      app_delivery_options: when(countsAsZeroOrOne, always([])),
    },
    members: [
      ['app_delivery_status', value, 'enable'],
      ['app_delivery_options', listsInside(valueOr([])), 'options'],
    ],
  },
  app_attachment: {
    members: [
      ['attachment_schene', value, 'scene'],
      ['attachment_type_required', value, 'type_required'],
      ['attachment_max', value, 'max'],
      ['attachment_multi_type', value, 'multi_type'],
    ],
  },

  // Printing
  app_bt_printer: {
    atStart: { members: [['app_bt_show_print_count', on, 'show_print_count']] },
    plain: {
      app_bt_printer: onExactly,
      app_bt_printer_type: when(isZeroOrOne, always(NO)),
      app_bt_space: when(isZeroOrOne, always(NO)),
    },
    members: [
      ['app_bt_printer', value, 'enable'],
      ['app_bt_printer_type', value, 'type'],
      ['app_bt_include_itemcode', value, 'include_itemcode'],
      ['app_bt_gold_group', value, 'group_items'],
      ['app_bt_gold_title', value, 'group_title'],
      ['app_bt_space', value, 'space'],
      ['app_bt_hide_reprint', on, 'hide_reprint'],
      ['app_bt_driverassist', on, 'driver_assistant'],
      ['app_bt_show_note', on, 'note'],
      ['app_bt_show_remark', on, 'remark'],
      ['app_bt_show_code', on, 'code'],
      ['app_cust_name_only', on, 'cust_name_only'],
      ['app_hide_total', on, 'hide_total'],
      ['app_hide_term', on, 'hide_term'],
      ['app_bt_barcode', on, 'barcode'],
      ['app_bt_shipping_address', on, 'shipping_address'],
      ['app_bt_hide_billing', on, 'hide_billing'],
      ['app_bt_gold', on, 'gold'],
      ['app_bt_rounding', on, 'rounding'],
      ['app_bt_hide_signature', on, 'hide_signature'],
      ['app_bt_logo', on, 'logo'],
      ['app_bt_footer', on, 'footer'],
      ['app_bt_branch_name', on, 'branch_name'],
      ['app_bt_branch_shipping_address', on, 'branch_shipping_address'],
    ],
  },

  // Menu
  app_dynamic_webview: {
    members: [
      ['dn_webview', value, 'enable'],
      ['dn_webview_icon', value, 'icon'],
      ['dn_webview_icon_family', value, 'icon_family'],
      ['dn_webview_link', value, 'link'],
      ['dn_webview_name', label, 'name'],
      ['dn_webview_nameZh', label, 'name_zh'],
    ],
  },
  app_profile: {
    plain: { app_profile: wholeText },
    members: [
      ['app_profile', on, 'enable'],
      ['app_profile_multi_warehouse', on, 'multi_warehouse'],
      ['app_profile_hide_sales_summary', on, 'hide_sales_summary'],
      ['app_profile_hide_item_summary', on, 'hide_item_summary'],
      ['app_profile_hide_pm_summary', on, 'hide_pm_summary'],
    ],
  },
} as const satisfies Readonly<Record<string, SwitchRule>>;

/**
 * Collects the first element of each tuple in a list of members and ignores the reading and the
 * member name behind it. The members of `app_credit_note` give 'app_credit_note' |
 * 'app_credit_note_restrict'. The names stay literal because the table is declared `as const`, and
 * because `titles` takes its prefix as a type parameter: called with 'app_quot', it yields names
 * such as 'app_quot_name' and not those of the sales order too. A type that is no such list gives
 * `never`, which adds nothing to a union.
 */
type Named<Members> = Members extends readonly (readonly [infer Flag, ...unknown[]])[] ? Flag : never;

/**
 * Gathers the flags that a rule can change, with one branch for each part of `SwitchRule`. A part
 * that the rule lacks gives `never` and vanishes from the union, and `atStart` is itself a rule,
 * so its branch applies the type again. For `app_payment` the branches give
 * `app_payment_selforder` from `atStart`, five flags from `first`, two from `plain` and eight from
 * `members`; as repeated names merge, eight flags remain. A new part in `SwitchRule` needs a
 * branch here as well, or its flags would be absent from the union.
 */
type SetBy<Rule> =
  | (Rule extends { readonly atStart: infer Start } ? SetBy<Start> : never)
  | (Rule extends { readonly first: infer Flags } ? keyof Flags : never)
  | (Rule extends { readonly plain: infer Flags } ? keyof Flags : never)
  | (Rule extends { readonly members: infer Members } ? Named<Members> : never)
  | (Rule extends { readonly named: infer Members } ? Named<Members> : never);

/**
 * Names of flags, not of settings: `discount_method` contributes `discount`, and `app_attachment`
 * contributes four names that start with `attachment_`. Indexing the table with its own keys gives
 * a union of all rules, and the conditions in `SetBy` are tested rule by rule, because a
 * conditional type distributes over a bare type parameter. Tested on the union as a whole, one
 * rule without `first` would hide the `first` of the others. Annotating the table with a record
 * type instead of using `satisfies` would lose the literal names and with them this union.
 */
export type StructuredFlag = SetBy<(typeof structuredSwitches)[keyof typeof structuredSwitches]>;
