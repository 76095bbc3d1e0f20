/*
 * Shows one customer's past purchases, with a filter and an archive button in the header. The
 * exported screen takes the customer from the route and hands code and name to an inner component,
 * which holds the filter and whether its window is open. One history object serves both the list
 * and the archive button, so the button is busy while that history is being asked for.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { ArchiveButton } from '@/products/info/ArchiveButton';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { ListedCustomer } from '../customerList';
import { CustomerSales, useCustomerSales } from './CustomerSales';
import { isFiltering, NO_FILTER } from './customerSales';
import { PriceHistoryFilter } from './PriceHistoryFilter';

declare module '@/navigation/params' {
  interface ScreenParams {
    LastSellingItems: { customer: Pick<ListedCustomer, 'cust_code' | 'cust_company_name'> };
  }
}

const SalesOfCustomer = ({ custCode, name }: { custCode: string; name: string }) => {
  const texts = useTexts();
  const history = useCustomerSales(custCode);
  const [filter, setFilter] = useState(NO_FILTER);
  // The filter window is mounted only while this is true, so each opening starts from the filter
  // that applies at that moment.
  const [isChoosing, setIsChoosing] = useState(false);
  useHeader({
    title: name,
    right: (
      <>
        <HeaderIcon
          label={texts.filter}
          name={isFiltering(filter) ? 'filter-check' : 'filter-variant'}
          iconType="material-community"
          onPress={() => setIsChoosing(true)}
        />
        <ArchiveButton isBusy={history.state === 'asking'} onPress={history.load} />
      </>
    ),
  });
  return (
    <View style={styles.screen}>
      <CustomerSales history={history} filter={filter} />
      {isChoosing && (
        <PriceHistoryFilter
          filters={filter}
          onClose={(chosen) => {
            setFilter(chosen);
            setIsChoosing(false);
          }}
        />
      )}
    </View>
  );
};

/** A customer's purchases with their prices. */
export const LastSellingItems = () => {
  const { getParam } = useScreen<'LastSellingItems'>();
  const { cust_code = '', cust_company_name } = getParam('customer') ?? {};
  // The key makes React build a new component for another customer, so neither the filter nor an
  // open window carries over. A customer without a name is titled by code.
  return <SalesOfCustomer key={cust_code} custCode={cust_code} name={cust_company_name ?? cust_code} />;
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: shade.paper } });
