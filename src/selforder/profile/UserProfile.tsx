/*
 * Shows the customer's own stored record as a read-only list of rows, or a short message when
 * there is none. The record comes from the database through `useStored`, and the rows are plain
 * texts, apart from the date and the address, which are formatted first.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomerDetailsItem } from '@/customers/details/CustomerDetailsItem';
import { addressText, customerAddress } from '@/documents/addresses';
import { shownDate } from '@/foundation/helper/dateTexts';
import { useScreen } from '@/navigation/useScreen';
import { ownCustomer } from '@/storage/readers/ownCustomer';
import { useStored } from '@/storage/useStored';
import { EmptyState } from '@/widgets/EmptyState';
import { shade } from '@/widgets/theme';
import { ShopBar } from '../ShopBar';
import { profileTexts } from './profileTexts';

/**
 * Names of address fields, not values, so they can be taken once when the module loads.
 * `addressText` later gets them as one flat list with the postcode between the lines and the
 * place.
 */
const { lines, zipcode, place } = customerAddress.shipping;

/** The details that the company has stored about the customer. */
export const UserProfile = () => {
  const texts = profileTexts();
  const { goBack } = useScreen();
  const customer = useStored(ownCustomer);
  // The date's second argument is true when the stored text has no colon and therefore no time:
  // "2024-01-05" gives true, "2024-01-05 10:30" false. A missing date gives true as well.
  return (
    <View style={styles.screen}>
      <ShopBar title={texts.profile} onBack={goBack} />
      {customer ? (
        <ScrollView>
          <CustomerDetailsItem
            strIcon="calendar"
            str={shownDate(customer.created_date, !customer.created_date?.includes(':'))}
          />
          <CustomerDetailsItem strIcon="tag" str={customer.cust_code} />
          <CustomerDetailsItem strIcon="book-open" str={customer.cust_company_name} />
          <CustomerDetailsItem strIcon="user" str={customer.cust_incharge_person} />
          <CustomerDetailsItem strIcon="pencil" str={customer.cust_reference} />
          {Boolean(customer.cust_remark) && <CustomerDetailsItem strIcon="note" str={customer.cust_remark} />}
          <CustomerDetailsItem strIcon="phone" str={customer.cust_fax} />
          <CustomerDetailsItem strIcon="envelope-open" str={customer.cust_email} />
          <CustomerDetailsItem
            strIcon="paper-plane"
            str={addressText(customer, [...lines, zipcode, ...place])}
          />
        </ScrollView>
      ) : (
        <EmptyState text={texts.no_profile} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: shade.paper } });
