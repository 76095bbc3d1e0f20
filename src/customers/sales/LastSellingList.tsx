import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CREDIT } from '@/foundation/constants/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { useHeader } from '@/shell/navigation/useHeader';
import { useScreen } from '@/shell/navigation/useScreen';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { CustomerListItem } from '../CustomerListItem';
import { type ListedCustomer, listCustomers } from '../customerList';
import { NO_MARKS, readMarks } from '../customerMarks';
import { withWords } from './customerSales';

const SHOWN = { attendant: false, billing: false, shipping: false };

/** Whose price history is it to be? */
export const LastSellingList = () => {
  const texts = useTexts();
  const { navigate } = useScreen();
  const customers = useStored((db) => listCustomers(db, SHOWN));
  const { withDocuments } = useStored((db) => readMarks(db, false)) ?? NO_MARKS;
  const [text, setText] = useState('');
  const sought = useDeferredValue(text);
  const found = useMemo(() => customers && withWords(customers, sought), [customers, sought]);
  const open = useLatest((customer: ListedCustomer) => navigate('LastSellingItems', { customer }));
  useHeader({ title: currentDocument.doc() === CREDIT ? texts.ret_good : texts.price_history });
  return (
    <View style={styles.screen}>
      <View style={styles.search}>
        <SearchInput
          autoFocus={false}
          returnKeyType="done"
          blurOnSubmit
          placeholder={`${texts.search_cust}...`}
          onChangeText={setText}
          onClearText={() => setText('')}
        />
      </View>
      <DataList
        rows={found}
        keyOf={({ cust_code }) => cust_code}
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
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
});
