/*
 * Sets the header of the customer list, choosing its actions by who opened the list and by the
 * company's flags. The list's owner supplies the callbacks for refreshing, options and insight,
 * while the map and the form for a new customer are opened from here.
 */
import { ActivityIndicator } from 'react-native';
import { flags, isOn } from '@/foundation/state/flags';
import { frameText } from '@/navigation/frameTexts';
import { navigate } from '@/navigation/go';
import { useHeader } from '@/navigation/useHeader';
import { companyDB } from '@/storage/files/companyDB';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { useTexts } from '@/widgets/useTexts';
import type { Caller } from './callers';
import { customersToList } from './customerList';
import { ROUTE_FIELDS } from './route/nearest';
import { filterFor } from './useCustomers';

interface ListHeader {
  /**
   * Decides which actions appear and also which filter applies to the customers on the map.
   */
  caller: Caller;
  /**
   * Shows a spinner before the actions, whoever the caller is.
   */
  isSearching: boolean;
  /** Updates the list from the back office. */
  refresh: () => Promise<void>;
  onOptions: () => void;
  onInsight: () => void;
}

/**
 * Shows all actions if the list was opened from the menu, and only the options if a screen waits for a
 * customer.
 */
export const useListHeader = ({ caller, isSearching, refresh, onOptions, onInsight }: ListHeader): void => {
  const texts = useTexts();
  // Each action that depends on this also needs its own flag. Only the options button has no
  // condition.
  const isFree = caller.name === 'menu';
  // Reads the customers on the press and not on each render. It uses the same company filter as
  // the list, and passes on just the fields that the route needs.
  const openMap = () =>
    navigate('CustomerRoute', {
      custList: customersToList(companyDB(), filterFor(caller)).pick(...ROUTE_FIELDS),
    });
  useHeader({
    title: texts.cust,
    right: (
      <>
        {isSearching && <ActivityIndicator size="small" color="grey" />}
        {isFree && isOn(flags.app_new_customer) && (
          <HeaderIcon
            label={frameText(texts, 'frame_new_customer')}
            name="add"
            onPress={() => navigate('CustomerCreate', { refreshCustomerList: refresh })}
          />
        )}
        {isFree && isOn(flags.app_cust_insight) && (
          <HeaderIcon label={texts.customer_insight} name="insights" onPress={onInsight} />
        )}
        {isFree && isOn(flags.app_nearest_loc) && (
          <HeaderIcon label={texts.customer_route} name="map" onPress={openMap} />
        )}
        <HeaderIcon label={texts.option} name="options" iconType="simple-line" onPress={onOptions} />
      </>
    ),
  });
};
