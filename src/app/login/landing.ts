import { LANDING_SCREEN, LANDING_SCREEN_ROLE } from '@/foundation/constants/keys';
import {
  CASH,
  CONSIGNMENT,
  CREDIT,
  DORDER,
  EMPTY,
  INVOICE,
  QUOTATION,
  SALES,
} from '@/foundation/constants/values';
import { isRouteOf } from '@/navigation/resolveRoute';
import type { RouteName } from '@/navigation/routes';
import { isCustomer } from '@/startup/identity';
import { itemsInMenu } from '@/startup/isInMenu';
import { itemThatOpens, settings } from '@/startup/menuEntries';
import { activeRole } from '@/storage/files/companyList';
import { getMultiSetting } from '@/storage/readers/settings';

/** The start screen of a user. */
interface Landing {
  readonly route: RouteName;
  /** The document type to enter there. */
  readonly documentType: string;
  readonly params?: object;
}

const DOCUMENTS: { readonly [documentType: string]: RouteName } = {
  [INVOICE]: 'Invoice',
  [CASH]: 'CashSales',
  [CONSIGNMENT]: 'Consign',
  [CREDIT]: 'CreditNote',
  [QUOTATION]: 'Quotation',
  [DORDER]: 'DeliveryOrder',
};

/** The back office sets a document type or a route, for all staff or for single roles. */
export const landingOf = (page: unknown, roles: unknown, role: string): Landing => {
  const ofRoles = roles instanceof Object ? new Map(Object.entries(roles)) : undefined;
  const name = String(ofRoles?.has(role) ? ofRoles.get(role) : page);
  const document = Object.hasOwn(DOCUMENTS, name) ? DOCUMENTS[name] : undefined;
  if (document) return { route: document, documentType: name };
  if (!isRouteOf('Drawer', name)) return { route: 'Drawer', documentType: SALES };
  // Otherwise saved invoices would be shown as saved orders.
  return { route: name, documentType: itemThatOpens(name)?.documentType || SALES };
};

/** Opens the customer list in place of a new document that isn't in the user's menu. */
export const landingInMenu = (landing: Landing): Landing => {
  const name = landing.route === 'Drawer' ? 'Cart' : landing.route;
  const items = itemsInMenu();
  if (itemThatOpens(name)?.screen !== 'Cart' || items.some(({ route }) => route === name)) return landing;
  const instead = items.find(({ route }) => route === 'Customer') ?? items[0] ?? settings;
  const { route, documentType = EMPTY, params } = instead;
  return { route, documentType, params: params?.() };
};

export const readLanding = async (): Promise<Landing> => {
  if (isCustomer()) return { route: 'Tab', documentType: SALES };
  const { [LANDING_SCREEN]: page, [LANDING_SCREEN_ROLE]: roles } = await getMultiSetting([
    LANDING_SCREEN,
    LANDING_SCREEN_ROLE,
  ]);
  return landingInMenu(landingOf(page, roles, activeRole()));
};
