import type { IconName } from '@/foundation/iconNames';
import { flags, isOn } from '@/foundation/state/flags';
import { prefText, store } from '@/storage/access/preferenceRows';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { canSeeStatement } from '../canSeeStatement';
import type { PopupText } from './popupTexts';

/** The pages of the customer pop-up. Their indexes are stored, so the order must not change. */
export const POPUP_PAGES = [
  { name: 'basic', icon: 'account-details', isAllowed: () => true },
  { name: 'sales', icon: 'history', isAllowed: () => isOn(flags.app_price_history ?? '1') },
  {
    name: 'outstanding',
    icon: 'card-bulleted-settings-outline',
    isAllowed: () => isOn(flags.outstanding_so),
  },
  { name: 'statement', icon: 'chart-line', isAllowed: canSeeStatement },
] as const satisfies readonly {
  name: PopupText;
  icon: IconName<'material-community'>;
  isAllowed: () => boolean;
}[];

const keyOf = (custCode: string): string => `customer_page:${custCode}`;

export const rememberPage = (custCode: string, page: number): void =>
  store(companyDB(), activeSalesperson(), keyOf(custCode), String(page));

/** The page that was last open for this customer, if the user may still see it. */
export const rememberedPage = (custCode: string): number => {
  const page = Number(prefText(companyDB(), activeSalesperson(), keyOf(custCode)) ?? 0);
  return POPUP_PAGES[page]?.isAllowed() ? page : 0;
};
