/*
 * Builds simple screens from pairs of a title and an address. The pairs hold functions rather than
 * values, so document type, language, company and flags are read when a screen is shown and not
 * when the module loads. screenOf turns a pair into a component around ServerPageScreen. The
 * delivery schedule is written out separately because its address needs a web token.
 */
import {
  wv_DeliverySchedule,
  wv_Stock,
  wv_TransferCheckIn,
  wv_TransferStockTake,
} from '@/foundation/constants/endpoints';
import { CONSIGNMENT } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { pageAddress } from '@/server/pages/client';
import { WithWebToken } from '@/startup/WithWebToken';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { useTexts } from '@/widgets/useTexts';
import { configuredAddress } from './configuredAddress';
import { ServerPageScreen } from './ServerPageScreen';

/** The screens that only show a back-office page. */

interface ServerPage {
  readonly title: (texts: Texts) => string;
  readonly address: () => string;
}

/** A page with the salesperson's own records. */
export const staffPage = (page: string, more: { readonly doc?: string } = {}): string =>
  pageAddress(page, { userId: activeSalesperson(), roleId: 1, client: activeCompany(), ...more });

const configuredTitle = (): string => {
  // Any language other than English uses the Chinese name.
  const name = currentLanguage.getLang() === 'en' ? flags.dn_webview_name : flags.dn_webview_nameZh;
  // Without the flag or a name the header title is empty.
  return isOn(flags.dn_webview) && name ? String(name) : '';
};

const pages = {
  StockEnquiry: {
    title: (texts) => (currentDocumentType() === CONSIGNMENT ? texts.cons_alert : texts.sales_alert),
    address: () => staffPage(wv_Stock, { doc: currentDocumentType() }),
  },
  DynamicWebview: {
    title: configuredTitle,
    // For company 'a b' and salesperson 7, a link ending in 'client=' gets 'a%20b&userId=7', and
    // one ending in 'userId=' gets '7'. Without a configured link the address is '', which makes
    // ServerPageScreen show its notice.
    address: () =>
      configuredAddress(String(flags.dn_webview_link ?? ''), activeCompany(), activeSalesperson()),
  },
  TransferredCheckIn: { title: (texts) => texts.tran_check, address: () => staffPage(wv_TransferCheckIn) },
  TransferredStockTake: {
    title: (texts) => texts.transferred_st_take,
    address: () => staffPage(wv_TransferStockTake),
  },
} satisfies { readonly [Screen: string]: ServerPage };

/**
 * The title is worked out inside the returned component, because useTexts is a hook and may only
 * run during a render.
 */
const screenOf =
  ({ title, address }: ServerPage) =>
  () => <ServerPageScreen title={title(useTexts())} address={address} />;

/**
 * Created once per module, not during a render: a new component type on each render would make
 * React remount the page.
 */
export const StockEnquiry = screenOf(pages.StockEnquiry);
export const DynamicWebview = screenOf(pages.DynamicWebview);
export const TransferredCheckIn = screenOf(pages.TransferredCheckIn);
export const TransferredStockTake = screenOf(pages.TransferredStockTake);

/**
 * ServerPageScreen is rendered from the callback that receives the token, so its first address
 * already contains it.
 */
export const DeliverySchedule = () => {
  const { del_schedule } = useTexts();
  return (
    <WithWebToken>
      {(token) => <ServerPageScreen title={del_schedule} address={() => wv_DeliverySchedule(token)} />}
    </WithWebToken>
  );
};
