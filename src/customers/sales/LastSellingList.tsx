/*
 * Lists the stored customers so that the user can search for one and open the price history. The
 * customers and their marks are read separately, and a row looks up its own mark by customer code.
 * The list's own open event and a tap on a row share one handler, which passes the customer on as
 * a route parameter.
 */
import { CREDIT } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { useStored } from '@/storage/useStored';
import { SearchableList } from '@/widgets/SearchableList';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { CustomerListItem } from '../CustomerListItem';
import { type ListedCustomer, listCustomers } from '../customerList';
import { NO_MARKS, readMarks } from '../customerMarks';

/**
 * Kept outside the component, so that the read and the rows use one unchanging object. No extra
 * details are shown here.
 */
const SHOWN = { attendant: false, billing: false, shipping: false };

/** Without blanks, so that users don't need to know where a name has them. */
const searchedText = ({ cust_company_name, cust_code }: ListedCustomer): string =>
  `${cust_company_name ?? ''}${cust_code}`.replace(/\s+/g, '');

/** The list to choose whose price history to show. */
export const LastSellingList = () => {
  const texts = useTexts();
  const { navigate } = useScreen();
  const customers = useStored((db) => listCustomers(db, SHOWN));
  // The fallback is needed because `undefined` can't be destructured when the read has no result.
  const { withDocuments } = useStored((db) => readMarks(db, false)) ?? NO_MARKS;
  const open = useLatest((customer: ListedCustomer) => navigate('LastSellingItems', { customer }));
  // The same list also serves credit documents, where only the title differs.
  useHeader({ title: currentDocumentType() === CREDIT ? texts.ret_good : texts.price_history });
  return (
    <SearchableList
      isLenient
      rows={customers}
      textOf={searchedText}
      placeholder={`${texts.search_cust}...`}
      keyOf={({ cust_code }) => cust_code}
      onOpen={open}
      renderRow={(customer) => (
        <CustomerListItem
          customer={customer}
          shown={SHOWN}
          actions={[]}
          hasDocuments={withDocuments.has(customer.cust_code)}
          onPress={open}
          onAction={() => {}}
        />
      )}
      initialNumToRender={12}
      maxToRenderPerBatch={50}
    />
  );
};
