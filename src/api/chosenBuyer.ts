/*
 * Finds the customer of the current document and turns it into the buyer for price lookups.
 * chosenBuyer gets the code from chosenCode and hands it to buyerOf, so a missing customer arrives
 * there as NOT_EXIST and not as an empty string.
 */
import { chosenCustomer } from '@/documents/chosenCustomer';
import { ADD_ORDER, NOT_EXIST } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { runtime } from '@/foundation/state/flags';
import { activeSalesperson } from '@/storage/files/companyList';
import { buyerOf } from '@/storage/readers/priceRows';
import type { Buyer } from '@/storage/readers/specialPrice';
import type { CompanyStore } from '@/storage/schema/tables';

/** Code of the customer selected for the current document; "-1" if there is none. */
export const chosenCode = (db: CompanyStore, mode: string): string =>
  chosenCustomer(db, currentDocumentType() ?? '', mode, activeSalesperson()).cust_code || NOT_EXIST;

/**
 * An empty runtime.OrderType falls back to ADD_ORDER.
 */
export const chosenBuyer = (db: CompanyStore): Buyer =>
  buyerOf(db, chosenCode(db, runtime.OrderType || ADD_ORDER));
