import { navigate } from '@/navigation/go';
import { getCustomerDataByCustCode } from '@/storage/readers/customers';

/** What a customer owes, invoice by invoice. */
export const openStatement = async (code: string): Promise<void> => {
  const customer = await getCustomerDataByCustCode(code);
  if (!customer) return;
  navigate('CustomerStatement', { customer });
};
