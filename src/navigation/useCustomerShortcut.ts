import { useContext, useEffect } from 'react';
import { EVENT_SHOW_CUSTOMER_INFO } from '@/foundation/constants/events';
import { NOT_EXIST } from '@/foundation/constants/values';
import { EventBus } from '@/foundation/state/EventBus';
import { IsShown } from './shownArea';

/** While the screen is shown, a button over it opens the customer's details. */
export const useCustomerShortcut = (custCode: string | undefined): void => {
  const isShown = useContext(IsShown);
  useEffect(() => {
    if (!isShown) return undefined;
    EventBus.emit(EVENT_SHOW_CUSTOMER_INFO, custCode || NOT_EXIST);
    return () => EventBus.emit(EVENT_SHOW_CUSTOMER_INFO, NOT_EXIST);
  }, [custCode, isShown]);
};
