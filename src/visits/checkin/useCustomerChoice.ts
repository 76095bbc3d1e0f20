import { useState } from 'react';
import type { VisitMode } from '@/fieldwork/visitKeys';
import { EDIT_CHECK_IN, SELECTINGCUSTOMER_FROM_CHECK_IN } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import { navigate } from '@/navigation/go';
import { v3api_getCustomerSched } from '@/server/rest/v3api_getStored';

/** The way to the customers, with what is planned at them as the office knows it now. */
export const useCustomerChoice = (mode: VisitMode) => {
  const [isBusy, setIsBusy] = useState(false);
  const choose = async (): Promise<void> => {
    if (isOn(flags.app_checkin_has_sched)) {
      setIsBusy(true);
      // Without a connection there are those that the phone knows.
      await v3api_getCustomerSched(0);
      setIsBusy(false);
    }
    const route = mode === EDIT_CHECK_IN ? 'EditCheckInSelectCustomer' : 'SelectCustomerForCheckIn';
    navigate(route, { from: SELECTINGCUSTOMER_FROM_CHECK_IN });
  };
  return { isBusy, choose };
};
