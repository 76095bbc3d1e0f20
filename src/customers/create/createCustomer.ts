import { askWhich, offerToRetry, tell } from '@/foundation/messages';
import { v3api_searchCustomerListBySalesman } from '@/server/rest/customerLists';
import { v3api_createCustomer } from '@/server/rest/v3api_post';
import { watchWork } from '@/server/watchWork';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { v3db_insertNewCustomer } from '@/storage/access/writesOfCustomers';
import { contains } from '@/storage/engine/conditions';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import type { Customer } from '@/storage/schema/tables';
import { createText } from './createTexts';
import { type CustomerForm, customerRequest, withCapitals } from './customerForm';

/** The names of customers that may have been created, in lower case. */
const unanswered = (): string[] => (readPreference('unansweredCustomer') ?? '').toLowerCase().split('\n');

const noteUnanswered = (name: string, isUnanswered: boolean): void => {
  const others = unanswered().filter((other) => other !== '' && other !== name.toLowerCase());
  storePreference('unansweredCustomer', (isUnanswered ? [...others, name] : others).join('\n'));
};

const foundInOffice = async (name: string): Promise<Customer | 'none' | 'no answer'> => {
  if (!(await v3api_searchCustomerListBySalesman(name))) return 'no answer';
  const similar = companyDB().from('customer_table').where(contains('cust_company_name', name)).all();
  // The office has the name as typed. Keyboards add a blank after a suggested word.
  const sought = name.toLowerCase();
  return similar.find((found) => found.cust_company_name?.trim().toLowerCase() === sought) ?? 'none';
};

const isTheOne = (name: string, code: string): Promise<boolean> =>
  askWhich<boolean>(createText('is_there', { code, name }), [
    { text: createText('again'), answer: false },
    { text: createText('done'), answer: true },
  ]);

/**
 * Creates a customer at the back office, who can be selected at once. Returns whether that succeeded;
 * otherwise the user was told why. Requests have no id, so repeating one after a lost reply could create the
 * customer twice.
 */
export const createCustomer = async (form: CustomerForm, isSame: boolean): Promise<boolean> => {
  const tellNoAnswer = async () =>
    (await offerToRetry(createText('no_answer'), () => createCustomer(form, isSame))) ?? false;
  const name = form.cust_company_name.trim();
  if (name !== '' && unanswered().includes(name.toLowerCase())) {
    const found = await foundInOffice(name);
    if (found === 'no answer') return tellNoAnswer();
    if (found !== 'none' && (await isTheOne(name, found.cust_code))) {
      noteUnanswered(name, false);
      return true;
    }
  }
  const salesperson_id = activeSalesperson();
  const login = companyDB().get('login_table', salesperson_id);
  noteUnanswered(name, true);
  const isStillAtWork = watchWork();
  const answer = await v3api_createCustomer(
    customerRequest(withCapitals(form), isSame, { ...login, salesperson_id }),
  );
  // The same user is told when they try again; others must not see the customer's name.
  if (!isStillAtWork()) return false;
  if (!answer) return tellNoAnswer();
  noteUnanswered(name, false);
  if (!answer.data) {
    await tell(answer.message || createText('failed'));
    return false;
  }
  if (typeof answer.data === 'object') v3db_insertNewCustomer(answer.data);
  return true;
};
