import type { FlagValue } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';

/** A place to deliver to, or a heading with places under it. */
interface DeliveryOption {
  readonly name: string;
  readonly places?: readonly string[];
}

/** What the office offers; as long as it never said anything, there is just `none`. */
export const deliveryOptions = (offered: FlagValue | undefined, none: string): readonly DeliveryOption[] => {
  if (offered === undefined) return [{ name: none }];
  if (!isObject(offered) || Array.isArray(offered)) return [];
  return Object.entries(offered).map(([name, places]) =>
    Array.isArray(places) && places.length > 0 ? { name, places: places.map(String) } : { name },
  );
};
