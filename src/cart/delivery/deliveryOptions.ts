import type { FlagValue } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';

/** A delivery location, or a heading with several. */
interface DeliveryOption {
  readonly name: string;
  readonly places?: readonly string[];
}

/** The back office's locations. If it has never sent any, `none` is the only option. */
export const deliveryOptions = (offered: FlagValue | undefined, none: string): readonly DeliveryOption[] => {
  if (offered === undefined) return [{ name: none }];
  if (!isObject(offered) || Array.isArray(offered)) return [];
  return Object.entries(offered).map(([name, places]) =>
    Array.isArray(places) && places.length > 0 ? { name, places: places.map(String) } : { name },
  );
};
