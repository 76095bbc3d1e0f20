/*
 * Turns the chosen customer into one text and hands it to the shared search bar with the search
 * label. The colour and both handlers pass through unchanged.
 */
import type { ChosenCustomer } from '@/documents/workingDocument';
import { CustomerSearchBar } from '@/widgets/CustomerSearchBar';
import { useTexts } from '@/widgets/useTexts';
import { customerText } from './cartContent';

interface CartTopBarProps {
  customer: ChosenCustomer;
  colour: string;
  onCustomer: () => void;
  onSearch: () => void;
}

/** The document's customer, and the buttons to add products. */
export const CartTopBar = ({ customer, ...bar }: CartTopBarProps) => (
  <CustomerSearchBar customer={customerText(customer)} search={useTexts().lumosearch} {...bar} />
);
