import { InputAccessoryView, Platform } from 'react-native';
import { DocCustomerBanner } from './DocCustomerBanner';

/** Links the customer bar above the keyboard to its text fields. */
export const CUSTOMER_BAR = 'searchedFor';

export const CustomerAboveKeyboard = ({ name }: { name: string }) =>
  Platform.OS === 'ios' && (
    <InputAccessoryView nativeID={CUSTOMER_BAR}>
      <DocCustomerBanner customer={name} />
    </InputAccessoryView>
  );
