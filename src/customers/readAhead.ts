import { untilIdle } from '@/foundation/state/untilIdle';
import { withCompanyDB } from '@/storage/files/activeStore';
import { listCustomers } from './customerList';
import { filterFor } from './useCustomers';
import { readRowDetails, SHOWN_IN_LIST } from './useRowDetails';

/** Caches the customers after startup, so that a list of ten thousand opens at once. */
export const readCustomersAhead = async (): Promise<void> => {
  await untilIdle();
  await withCompanyDB((db) => listCustomers(db, readRowDetails(SHOWN_IN_LIST), filterFor({})), undefined);
};
