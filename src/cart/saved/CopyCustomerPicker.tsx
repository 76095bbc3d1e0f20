/*
 * Leads the user through up to two steps to one `onConfirm`: the customer list first, then a
 * branch selector if the chosen customer has branches. The state `offered` carries the customer
 * and the branches from the first step to the second, and decides which of the two is drawn. A
 * customer without branches skips the second step.
 */
import { useState } from 'react';
import { BranchSelectorModal } from '@/customers/BranchSelectorModal';
import { CustomerList } from '@/customers/CustomerList';
import { type ListedCustomer, listCustomers } from '@/customers/customerList';
import type { Branch } from '@/customers/customerPick';
import { checkBranchByCustomerId } from '@/storage/readers/customers';
import { useStored } from '@/storage/useStored';

interface CopyCustomerPickerProps {
  show: boolean;
  /** `branch` is false when the copy is for the customer as a whole. */
  onConfirm: (choice: { readonly customer: ListedCustomer; readonly branch: Branch | false }) => void;
  onDismiss: () => void;
}

const ONLY_NAMES = { attendant: false, billing: false, shipping: false };

const nameOf = ({ cust_company_name, cust_code }: ListedCustomer): string => cust_company_name || cust_code;

/** Asks which customer, and which of their branches, a copy is for. */
export const CopyCustomerPicker = ({ show, onConfirm, onDismiss }: CopyCustomerPickerProps) => {
  // Reads nothing while hidden; the query depends on `show`, so opening the picker reads the list.
  const customers = useStored((db) => (show ? listCustomers(db, ONLY_NAMES) : undefined), [show]);
  const [offered, setOffered] = useState<{ customer: ListedCustomer; branches: readonly Branch[] }>();
  // Has to stay below the hooks, since React needs them to run in the same order on every render.
  if (!show) return null;

  const choose = async (customer: ListedCustomer) => {
    const branches = await checkBranchByCustomerId(customer.cust_id);
    if (branches.length === 0) onConfirm({ customer, branch: false });
    else setOffered({ customer, branches });
  };

  if (offered) {
    const { customer, branches } = offered;
    return (
      <BranchSelectorModal
        branches={branches}
        name={nameOf(customer)}
        onClose={() => setOffered(undefined)}
        onChoose={(branch) => {
          // Hiding the picker doesn't unmount it, so a leftover `offered` would make the next copy
          // start at this customer's branches.
          setOffered(undefined);
          onConfirm({ customer, branch: branch ?? false });
        }}
      />
    );
  }
  return <CustomerList open customerList={customers} onClose={onDismiss} onPress={choose} />;
};
