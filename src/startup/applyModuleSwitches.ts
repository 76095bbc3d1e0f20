/*
 * Rebuilds the shared `flags` object from settings rows. Defaults are written first, then each row
 * looks up its rule by module name and changes flags in row order, so a later row sees and can
 * overwrite what an earlier one left.
 */
import { EMPTY, NO, YES } from '@/foundation/constants/values';
import { type FeatureFlags, type FlagName, type FlagValue, flags } from '@/foundation/state/flags';
import type { Row } from '@/storage/schema/tables';
import { documentIn, memberOf, type Reading } from './readings';
import { singleSwitches } from './singleSwitches';
import { type StructuredFlag, type SwitchRule, structuredSwitches } from './structuredSwitches';

/** Converts the server's settings to feature flags. */

export type ModuleSwitch = Pick<Row<'setting_table'>, 'module' | 'switch'>;
/** `start`: at app start and when the user or company has changed. */
export type Variant = 'start' | 'refresh';

/** Default customers are set by `takeDefaultCustomers`. */
type SwitchedFlag = keyof typeof singleSwitches | StructuredFlag | `${string}_def_customer`;

/** Flags that no setting changes need a value here. */
const DEFAULTS: FeatureFlags & Record<Exclude<FlagName, SwitchedFlag>, FlagValue> = {
  app_showmin_price: YES,
  app_delivery_note: EMPTY,
  app_cust_filter: NO,
  app_restrictions: NO,
  app_price_history: YES,
  app_search_highlight: NO,
  app_pdf_block: NO,
  app_qty_rule: NO,
  app_toggle_qty: NO,
  app_restrict_qty: NO,
  app_ready_qty_label: NO,
  app_hide_quantity: NO,
  app_available_qty_label: NO,
  app_decimal_points: 2,
  app_insufficient_qty: 0,
  app_exclude_uomprice: NO,
  app_foc_qty: YES,
  app_exchange_item: NO,
  app_exchange_include_cn: YES,
  apr_round_subtotal: NO,
};

/**
 * A single switch becomes a rule with one plain flag of the same name. Structured rules are added
 * last, so they win if a name is in both tables.
 */
const rules = new Map<string, SwitchRule>([
  ...Object.entries(singleSwitches).map(([name, reading]) => [name, { plain: { [name]: reading } }] as const),
  ...Object.entries(structuredSwitches),
]);

/**
 * The reading also gets the flag's present value, so its result can depend on it. Undefined
 * removes the flag altogether.
 */
const read = (flag: FlagName, reading: Reading, said: FlagValue | undefined): void => {
  const value = reading(said, flags[flag]);
  if (value === undefined) delete flags[flag];
  else flags[flag] = value;
};

const applyRule = (rule: SwitchRule, text: string, variant: Variant): void => {
  const { atStart, first, plain = {}, members, named = [] } = rule;
  // Runs before the rest of the rule, which can therefore overwrite what the start rule has set.
  if (atStart && variant === 'start') applyRule(atStart, text, variant);
  Object.assign(flags, first);
  const document = members && documentIn(text);
  // Plain flags are read from the raw text, either because the rule has no members or because the
  // text gave no document.
  if (!members || document === undefined) {
    for (const [flag, reading] of Object.entries(plain)) read(flag as FlagName, reading, text);
    return;
  }
  for (const [flag, reading, member] of memberOf(document, 'name') ? [...members, ...named] : members) {
    read(flag, reading, memberOf(document, member));
  }
};

/** Sets the flags of one setting. Unknown settings are ignored. */
export const applySwitch = (row: ModuleSwitch, variant: Variant): void => {
  const rule = rules.get(row.module);
  if (rule) applyRule(rule, row.switch, variant);
};

/**
 * Flags outside `DEFAULTS` keep their former value until a row changes them.
 */
export const applyModuleSwitches = (rows: readonly ModuleSwitch[], variant: Variant): void => {
  Object.assign(flags, DEFAULTS);
  for (const row of rows) applySwitch(row, variant);
  // Any row for this module, whatever it says, prevents the fallback.
  if (!rows.some((row) => row.module === 'app_aging_report')) flags.app_aging_report = YES;
};
