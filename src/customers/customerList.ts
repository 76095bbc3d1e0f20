/*
 * Lists the customers served by the active salesperson and searches them without going back to the
 * database. `listCustomers` reads the fields that the row details call for, sorts the rows and
 * keeps the result in the store. `customerSearch` then takes that list and returns a function that
 * filters it for each text. Both need the same `shown` details, because a field that was not read
 * cannot be found.
 */
import { addressText, customerAddress } from '@/documents/addresses';
import { strcmp } from '@/foundation/helper/sort';
import { withStraightQuotes } from '@/foundation/helper/text';
import { flags, isOn } from '@/foundation/state/flags';
import { fold } from '@/storage/engine/fields';
import type { Query } from '@/storage/engine/Query';
import { activeSalesperson } from '@/storage/files/companyList';
import { officeFilter } from '@/storage/query/officeFilter';
import { servedCustomers } from '@/storage/readers/servedCustomers';
import type { CompanyStore, Customer, Tables } from '@/storage/schema/tables';
import type { RowDetails } from './useRowDetails';

/** The salesperson's customers, cached until they change, and searched in memory. */

const ALWAYS = ['cust_id', 'cust_code', 'cust_company_name', 'credit_limit', 'current_balance'] as const;
const BILLING = [...customerAddress.billing.lines, ...customerAddress.billing.place] as const;
const SHIPPING = [...customerAddress.shipping.lines, ...customerAddress.shipping.place] as const;

type ShownField = 'cust_incharge_person' | 'cust_reference' | (typeof BILLING | typeof SHIPPING)[number];

/** Only the visible fields are read. Reading all of them takes three times as long. */
export type ListedCustomer = Pick<Customer, (typeof ALWAYS)[number]> & Partial<Pick<Customer, ShownField>>;

/** `filter` is the company's own filter from the back office. */
export const customersToList = (db: CompanyStore, filter = ''): Query<Tables, 'customer_table'> =>
  servedCustomers(db, activeSalesperson()).where(...officeFilter('customer_table', filter));

/**
 * Reorders the given array in place. Customers without a name are sorted by an empty text.
 */
const byName = (customers: ListedCustomer[]): readonly ListedCustomer[] => {
  // Each name is folded once here, rather than twice in every comparison of the sort.
  const names = new Map(customers.map((customer) => [customer, fold(customer.cust_company_name ?? '')]));
  return customers.sort((a, b) => strcmp(names.get(a) ?? '', names.get(b) ?? ''));
};

const fieldsOf = ({ attendant, billing, shipping }: RowDetails): readonly ShownField[] => [
  ...(attendant ? (['cust_incharge_person'] as const) : []),
  ...(isOn(flags.app_cust_reference) ? (['cust_reference'] as const) : []),
  ...(billing ? BILLING : []),
  ...(shipping ? SHIPPING : []),
];

/** Sorted by company name. */
export const listCustomers = (
  db: CompanyStore,
  shown: RowDetails,
  filter = '',
): readonly ListedCustomer[] => {
  const fields = [...ALWAYS, ...fieldsOf(shown)];
  // Everything that decides the result must be part of this key, or a kept list would be returned
  // for another salesperson, filter or set of fields. The flag for `cust_reference` is covered
  // through the fields.
  const asked = JSON.stringify([activeSalesperson(), filter, fields]);
  // Callers share the kept array, so it must not be changed; the read-only return type guards
  // this.
  return db.keep('customers', asked, () => byName(customersToList(db, filter).pick(...fields)));
};

/** The searched fields. Line breaks between them prevent matches across two fields. */
const searchedText = (customer: ListedCustomer, shown: RowDetails): string =>
  fold(
    [
      customer.cust_company_name,
      customer.cust_code,
      shown.attendant && customer.cust_incharge_person,
      shown.billing && addressText(customer, BILLING),
      shown.shipping && addressText(customer, SHIPPING),
    ]
      .filter(Boolean)
      .join('\n'),
  );

/** Searches for a literal text, without wildcards. */
export const customerSearch = (
  customers: readonly ListedCustomer[],
  shown: RowDetails,
): ((text: string) => readonly ListedCustomer[]) => {
  // Built at the first search that has a text, then reused for each further one. The texts belong
  // to this one list by position, so a new list needs a new call of `customerSearch`.
  let texts: string[] | undefined;
  return (text) => {
    const sought = fold(String(withStraightQuotes(text)).trim());
    // Blank input returns the list itself, without preparing any texts.
    if (!sought) return customers;
    texts ??= customers.map((customer) => searchedText(customer, shown));
    return customers.filter((_, index) => texts?.[index]?.includes(sought));
  };
};
