/*
 * Gathers what the start screen shows: company name and banners from storage, and purchases from
 * the server. Mounting starts a quiet banner download, and each focus refreshes the modules and
 * the purchases. A failed purchase request is remembered and repeated once a connection is there.
 */
import { useEffect, useState } from 'react';
import { PREF_CLIENT_NAME } from '@/foundation/constants/keys';
import { flags } from '@/foundation/state/flags';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useOnAppearing, useOnFocus } from '@/navigation/useScreen';
import { v3api_getCustomerPurchaseHistory, v3api_getMobileModule } from '@/server/rest/v3api_getStored';
import { downloadPromotionBanner } from '@/server/sync/downloads';
import { Heart } from '@/startup/Heart';
import { activeBanners } from '@/storage/readers/settings';
import { useStored } from '@/storage/useStored';
import { useLatest } from '@/widgets/useLatest';
import { placeIfPaid } from '../cart/paidEarlier';
import { productsOf } from '../catalogue/catalogueEntries';
import type { CatalogueProduct } from '../product/catalogueProduct';

/** The contents of the start screen. Stored data is shown at once, and updated in the background. */
export const useHome = () => {
  const [bought, setBought] = useState<readonly CatalogueProduct[]>([]);
  const [hasFailed, setFailed] = useState(false);
  const isConnected = useIsConnected();
  const stored = useStored((db) => ({
    company: db.from('setting_table').where({ module: PREF_CLIENT_NAME }).first()?.switch,
    banners: activeBanners(db).map(({ banner_link }) => banner_link),
  }));

  useEffect(() => {
    downloadPromotionBanner({ quiet: true });
  }, []);
  // A failure leaves the purchases from an earlier visit on screen, and only sets the flag for the
  // retry.
  const loadBought = useLatest(async (): Promise<void> => {
    const history = await v3api_getCustomerPurchaseHistory();
    if (history) setBought(productsOf(history));
    setFailed(!history);
  });
  // If the retry fails too, hasFailed stays true, which is no change, so the effect doesn't run in
  // a loop. The next attempt follows when the connection returns or the screen gets focus.
  useEffect(() => {
    if (isConnected && hasFailed) loadBought();
  }, [isConnected, hasFailed, loadBought]);
  useOnFocus(() => {
    v3api_getMobileModule(Heart.refresh);
    loadBought();
    return undefined;
  });
  // Phones close the app when the bank's app needs the memory.
  useOnAppearing(() => placeIfPaid());

  // An empty stored name also falls back to the one in the flags, and a missing flag gives an
  // empty text rather than "undefined".
  return {
    company: stored?.company || String(flags.app_client ?? ''),
    banners: stored?.banners ?? [],
    bought,
  };
};
