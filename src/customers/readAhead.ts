import { untilNobodyTypes } from '@/foundation/state/typing';
import { withCompanyDB } from '@/storage/files/activeStore';
import { listCustomers } from './customerList';
import { filterFor } from './useCustomers';
import { readRowDetails, SHOWN_IN_LIST } from './useRowDetails';

/** In ms. Gives the first screen time to render. */
const AFTERWARDS = 2000;

const untilIdle = async (): Promise<void> => {
  await new Promise((resolve) => setTimeout(resolve, AFTERWARDS));
  await untilNobodyTypes();
  // Safari doesn't support it.
  if (typeof requestIdleCallback === 'function') await new Promise((resolve) => requestIdleCallback(resolve));
};

/** Caches the customers after startup, so that a list of ten thousand opens at once. */
export const readCustomersAhead = async (): Promise<void> => {
  await untilIdle();
  await withCompanyDB((db) => listCustomers(db, readRowDetails(SHOWN_IN_LIST), filterFor({})), undefined);
};
