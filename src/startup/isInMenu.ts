import { flags } from '@/foundation/state/flags';
import type { DrawerRoute } from '@/navigation/routes';
import { activeRole } from '@/storage/files/companyList';
import { menuFor } from './menuFor';
import type { Item } from './menuTypes';

/** What the user's menu offers, in display order. */
export const itemsInMenu = (): Item[] =>
  menuFor(Number(activeRole()), flags).flatMap((group) =>
    group.flatMap((entry) => ('items' in entry ? entry.items : [entry])),
  );

/** Whether the user may open this route. Some may only see and send what is saved. */
export const isInMenu = (route: DrawerRoute): boolean => itemsInMenu().some((item) => item.route === route);
