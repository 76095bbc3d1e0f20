import { untilNobodyTypes } from '@/foundation/state/typing';
import { withCompanyDB } from '@/storage/files/activeStore';
import { listCustomers } from './customerList';
import { filterFor } from './useCustomers';
import { readRowDetails, SHOWN_IN_LIST } from './useRowDetails';

/** In ms: until then the first screen is being drawn. */
const AFTERWARDS = 2000;

const untilIdle = async (): Promise<void> => {
  await new Promise((resolve) => setTimeout(resolve, AFTERWARDS));
  await untilNobodyTypes();
  // Safari has no such call.
  if (typeof requestIdleCallback === 'function') await new Promise((resolve) => requestIdleCallback(resolve));
};

/** Reads the customers into the cache after startup, so that a list of ten thousand opens at once. */
export const readCustomersAhead = async (): Promise<void> => {
  await untilIdle();
  await withCompanyDB((db) => listCustomers(db, readRowDetails(SHOWN_IN_LIST), filterFor({})), undefined);
};
