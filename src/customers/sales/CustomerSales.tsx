import { useEffect } from 'react';
import { PriceHistoryItem } from '@/products/info/PriceHistoryItem';
import { SalesList } from '@/products/info/SalesList';
import { type SalesHistory, useSalesHistory } from '@/products/info/useSalesHistory';
import { v3api_getPriceHistoryByCustomer } from '@/server/rest/v3api_get';
import { noMatch } from '@/widgets/noMatch';
import { customerText } from '../customerTexts';
import { filterSales, isFiltering, NO_FILTER, type SalesFilter } from './customerSales';

/** The archive returns fifty sales per page, starting after those of the first reply. */
const SALES_A_PAGE = 50;

/** All sales to a customer. If the request for recent sales fails, the archive is searched at once. */
export const useCustomerSales = (custCode: string): SalesHistory => {
  const history = useSalesHistory(
    (offset) => v3api_getPriceHistoryByCustomer(custCode, offset),
    (offset, count, isFirst) => (isFirst ? count : offset + SALES_A_PAGE),
  );
  const { load } = history;
  useEffect(() => {
    load().then((outcome) => {
      if (outcome === 'none') load();
    });
  }, [load]);
  return history;
};

interface CustomerSalesProps {
  history: SalesHistory;
  filter?: SalesFilter;
}

export const CustomerSales = ({ history, filter = NO_FILTER }: CustomerSalesProps) => (
  <SalesList
    history={history}
    rows={history.sales && filterSales(history.sales, filter)}
    emptyWhy={isFiltering(filter) ? noMatch() : customerText('never_bought')}
    renderRow={(sale) => <PriceHistoryItem itemSource={sale} />}
  />
);
