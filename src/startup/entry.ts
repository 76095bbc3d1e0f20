import type { FeatureFlags, FlagName, FlagValue } from '@/foundation/state/flags';
import type { TextKey } from '@/foundation/texts/UiTexts';
import type { ParamsFor, StackWith } from '@/navigation/params';
import type { DrawerRoute, RouteName } from '@/navigation/routes';
import type { SavedKind } from '@/storage/access/savedCounts';

/** What the staff's menu is made of. */

export type IconName = readonly [name: string, family: string];

export interface Row {
  readonly text?: TextKey;
  readonly icon: IconName;
  readonly iconSize?: number;
  /** Offered while this flag is on. */
  readonly on?: FlagName;
  /** Offered unless this flag is "0". */
  readonly unless?: FlagName;
}

/** A customer that the company wants chosen from the start; one chosen already stays. */
export interface DefaultCustomer {
  readonly flag: FlagName;
  /** The preferences that hold the choice. */
  readonly keys: readonly [id: string, code: string, name: string];
}

/** A screen is opened afresh; without one the route shows the screens that it holds. */
type Destination =
  | { readonly route: DrawerRoute; readonly screen?: undefined; readonly params?: undefined }
  | {
      [Name in RouteName]: {
        readonly route: StackWith<Name>;
        readonly screen: Name;
        readonly params?: () => ParamsFor<Name>[0];
      };
    }[RouteName];

interface ItemDetails extends Row {
  /** The type of document that its screens work on; "" for none. */
  readonly documentType?: string;
  /** Forgets what one screen left for another. */
  readonly isFreshStart?: boolean;
  readonly customer?: DefaultCustomer;
  readonly count?: SavedKind;
  /** Marked while a stock alert waits, which is seen then. */
  readonly isStockAlert?: boolean;
}

export type Item = ItemDetails & Destination;

interface Section extends Row {
  readonly items: readonly Item[];
}

export type Entry = (Item | Section) & {
  /** The name by which the back office takes the entry from a role. */
  readonly key: string;
  /** What the company calls it. */
  readonly ownName?: (flags: FeatureFlags, isEnglish: boolean) => FlagValue | undefined;
  readonly ownIcon?: (flags: FeatureFlags) => IconName | undefined;
};

export const NEW: Row = { text: 'new', icon: ['page-add', 'foundation'] };
export const SAVED: Row = { text: 'saved', icon: ['save', 'font-awesome'] };
export const TRANSFERRED: Row = { text: 'transferred', icon: ['page-search', 'foundation'] };
export const ALERT: Row = { text: 'sales_alert', icon: ['warning', 'antdesign'] };
