/*
 * Looks up a customer by code and opens the statement screen; an unknown code does nothing.
 */
import { navigate } from '@/navigation/go';
import { getCustomerDataByCustCode } from '@/storage/readers/customers';

/** Opens a customer's statement. */
export const openStatement = async (code: string): Promise<void> => {
  const customer = await getCustomerDataByCustCode(code);
  if (!customer) return;
  navigate('CustomerStatement', { customer });
};
