import { flags } from '@/foundation/state/flags';
import type { DrawerRoute } from '@/navigation/routes';
import { activeRole } from '@/storage/files/companyList';
import { menuFor } from './menuFor';

/** Whether the user may open this route. Some may only see and send what is saved. */
export const isInMenu = (route: DrawerRoute): boolean =>
  menuFor(Number(activeRole()), flags)
    .flatMap((group) => group.flatMap((entry) => ('items' in entry ? entry.items : [entry])))
    .some((item) => item.route === route);
