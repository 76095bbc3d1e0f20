import type { FamilyIcon } from '@/foundation/iconNames';
import type { FeatureFlags, FlagName, FlagValue } from '@/foundation/state/flags';
import type { TextKey } from '@/foundation/texts/UiTexts';
import type { ParamsFor, StackWith } from '@/navigation/params';
import type { DrawerRoute, RouteName } from '@/navigation/routes';
import type { SavedKind } from '@/storage/access/savedCounts';

/** Types and common rows of the staff's menu. */

export interface Row {
  readonly text?: TextKey;
  readonly icon: FamilyIcon;
  readonly iconSize?: number;
  /** Shown if this flag is on. */
  readonly on?: FlagName;
  /** Shown unless this flag is "0". */
  readonly unless?: FlagName;
}

/** A customer that is preselected by the company. An existing choice is kept. */
export interface DefaultCustomer {
  readonly flag: FlagName;
  /** Preference keys for the selected customer. */
  readonly keys: readonly [id: string, code: string, name: string];
}

/** Opens a screen with new parameters. Without one, the route shows its current screens. */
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
  /** The document type for its screens; "" for none. */
  readonly documentType?: string;
  /** Clears values passed between screens. */
  readonly isFreshStart?: boolean;
  readonly customer?: DefaultCustomer;
  readonly count?: SavedKind;
  /** Highlighted while there is a new stock alert. Opening the item marks the alert as seen. */
  readonly isStockAlert?: boolean;
}

export type Item = ItemDetails & Destination;

interface Section extends Row {
  readonly items: readonly Item[];
}

export type Entry = (Item | Section) & {
  /** Name that the server uses to exclude the entry for a role. */
  readonly key: string;
  /** Custom name set by the company. */
  readonly ownName?: (flags: FeatureFlags, isEnglish: boolean) => FlagValue | undefined;
  readonly ownIcon?: (flags: FeatureFlags) => FamilyIcon | undefined;
};

export const NEW: Row = { text: 'new', icon: ['page-add', 'foundation'] };
export const SAVED: Row = { text: 'saved', icon: ['save', 'font-awesome'] };
export const TRANSFERRED: Row = { text: 'transferred', icon: ['page-search', 'foundation'] };
export const ALERT: Row = { text: 'sales_alert', icon: ['warning', 'antdesign'] };
