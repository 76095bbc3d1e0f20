/*
 * Opens the customer list that fits a new or a saved visit, and returns nothing: SavedVisit, for
 * one, reads the chosen customer from storage.
 */
import type { VisitMode } from '@/fieldwork/visitKeys';
import { EDIT_CHECK_IN, SELECTINGCUSTOMER_FROM_CHECK_IN } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import { navigate } from '@/navigation/go';
import { v3api_getCustomerSched } from '@/server/rest/v3api_getStored';

/** Opens the customer list. The office's schedules are loaded in the background. */
export const chooseCustomer = (mode: VisitMode): void => {
  // Not awaited, so the list opens at once, whatever the connection.
  if (isOn(flags.app_checkin_has_sched)) void v3api_getCustomerSched(0);
  const route = mode === EDIT_CHECK_IN ? 'EditCheckInSelectCustomer' : 'SelectCustomerForCheckIn';
  navigate(route, { from: SELECTINGCUSTOMER_FROM_CHECK_IN });
};
