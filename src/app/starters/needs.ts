/*
 * Decides from the feature flags which starter questions a user must answer.
 */
import { entriesOf } from '@/foundation/helper/entriesOf';
import { hasContent } from '@/foundation/helper/values';
import type { FeatureFlags } from '@/foundation/state/flags';

/** What the user must choose before they can start working. */

export const needsDriver = ({ app_drivers }: FeatureFlags): boolean => hasContent(app_drivers);

/**
 * The mere presence of `wh_first` counts, whatever its value. `includes` compares strictly, so
 * `role` must be a number.
 */
export const needsWarehouse = (role: number, { app_warehouse }: FeatureFlags): boolean => {
  const setting: { exclude?: unknown } = Object(app_warehouse ?? {});
  const exempt = entriesOf(setting.exclude)?.includes(role);
  return Object.hasOwn(setting, 'wh_first') && !exempt;
};
