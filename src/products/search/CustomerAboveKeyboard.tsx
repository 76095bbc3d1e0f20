import { InputAccessoryView, Platform } from 'react-native';
import { DocCustomerBanner } from './DocCustomerBanner';

/** Of the fields above whose keyboard the customer stands. */
export const CUSTOMER_BAR = 'searchedFor';

export const CustomerAboveKeyboard = ({ name }: { name: string }) =>
  Platform.OS === 'ios' && (
    <InputAccessoryView nativeID={CUSTOMER_BAR}>
      <DocCustomerBanner customer={name} />
    </InputAccessoryView>
  );
