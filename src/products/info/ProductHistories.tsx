/*
 * Provides the three history lists of a product, each of which turns its own kind of record into
 * HistoryEntry rows. Sales come from a history object that the parent owns, purchases from local
 * storage, and stock takes from a server request made when that list is mounted. The sales and
 * purchases can be narrowed by customer through a search box whose text stays local to the list.
 * While the data is still awaited, the rows are undefined rather than empty, which keeps waiting
 * distinct from having no records.
 */
import { useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { inCapitals } from '@/foundation/helper/text';
import { searchStockTakePerItem } from '@/server/pages/visits';
import { readPurchases } from '@/storage/readers/priceHistory';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { PlainText } from '@/widgets/PlainText';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space, type } from '@/widgets/theme';
import { useAnswer } from '@/widgets/useAnswer';
import { useTexts } from '@/widgets/useTexts';
import { discountBracket, soldTo } from './earlierSales';
import { HistoryEntry } from './HistoryEntry';
import { infoText } from './infoTexts';
import { SaleLine } from './SaleLine';
import { SalesList } from './SalesList';
import type { SalesHistory } from './useSalesHistory';

/** A product's sales, purchases and stock takes. */

const CustomerSearch = ({ onText }: { onText: (text: string) => void }) => (
  <View style={styles.search}>
    <SearchInput
      autoFocus={false}
      placeholder={`${useTexts().search_cust}...`}
      onChangeText={onText}
      onClearText={() => onText('')}
    />
  </View>
);

/**
 * The history is passed in rather than created here, so loaded sales survive a switch to another
 * tab, while the search text is lost with the unmount.
 */
export const SalesOfProduct = ({ history }: { history: SalesHistory }) => {
  const [text, setText] = useState('');
  // React may render the typed text first and filter afterwards, which keeps typing responsive
  // when the list is long. The rows can therefore lag briefly behind the input.
  const sought = useDeferredValue(text);
  return (
    <>
      <CustomerSearch onText={setText} />
      <SalesList
        history={history}
        rows={history.sales && soldTo(history.sales, sought)}
        renderRow={(sale) => (
          <HistoryEntry
            head={
              <PlainText style={styles.head}>
                {[
                  sale.lastSelling_id && `#${inCapitals(sale.lastSelling_id)}`,
                  inCapitals(sale.lastSelling_cust_code),
                ]
                  .filter(Boolean)
                  .join('   ')}
              </PlainText>
            }
            name={sale.lastSelling_cust}
            date={sale.lastSelling_date}
          >
            <SaleLine
              price={sale.lastSelling_price + discountBracket(sale)}
              quantity={`${sale.lastSelling_quantity} ${inCapitals(sale.lastSelling_uom)}`}
              total={sale.lastSelling_total}
            />
          </HistoryEntry>
        )}
      />
    </>
  );
};

/**
 * Purchases carry the customer in cust_company_name and have no customer code, so the search
 * matches by name alone.
 */
export const PurchasesOfProduct = ({ productCode }: { productCode: string }) => {
  // The product code is listed as a dependency because the reader closes over it; without it, a
  // changed code could leave the old purchases on screen.
  const purchases = useStored((db) => readPurchases(db, productCode), [productCode]);
  const [text, setText] = useState('');
  // Deferred for the same reason as in the sales list. A blank search returns all purchases
  // unfiltered.
  const sought = useDeferredValue(text);
  return (
    <>
      <CustomerSearch onText={setText} />
      <DataList
        rows={purchases && soldTo(purchases, sought)}
        keyOf={({ id }) => String(id)}
        renderRow={(purchase) => (
          <HistoryEntry name={purchase.cust_company_name} date={purchase.purchase_date}>
            <SaleLine
              price={withoutSign(purchase.unit_price)}
              quantity={`${purchase.quantity ?? 0} ${purchase.product_uom ?? ''}`}
              total={withoutSign(purchase.grand_total)}
            />
          </HistoryEntry>
        )}
      />
    </>
  );
};

/**
 * Both codes go into the request and into its key, so they must change together with what is
 * shown.
 */
interface StockTakesOfProductProps {
  productCode: string;
  custCode: string;
}

export const StockTakesOfProduct = ({ productCode, custCode }: StockTakesOfProductProps) => {
  const texts = useTexts();
  // The key joins both codes, so that another product or another customer counts as a different
  // question.
  const { answer, isAsking, askAgain } = useAnswer(`${productCode} ${custCode}`, () =>
    searchStockTakePerItem(productCode, custCode),
  );
  // Three cases are kept apart: undefined rows while asking, an empty list with the internet text
  // when the answer is null, and otherwise the rows received. Retrying repeats the same request
  // through askAgain.
  return (
    <DataList
      rows={isAsking ? undefined : (answer ?? [])}
      error={answer === null ? texts.internet_req : undefined}
      onRetry={askAgain}
      keyOf={(_, place) => String(place)}
      renderRow={(stockTake) => (
        <HistoryEntry name={stockTake.cust_company_name} date={stockTake.created_date}>
          <PlainText style={styles.figures}>
            {`${infoText('stock')} `}
            <PlainText style={styles.found}>{stockTake.current_quantity}</PlainText>
            {`   ${texts.suggested} ${stockTake.suggested_quantity}`}
          </PlainText>
        </HistoryEntry>
      )}
    />
  );
};

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  head: { ...type.small, color: shade.quiet },
  figures: { ...type.body, color: shade.ink },
  found: { color: shade.danger, fontWeight: '600' },
});
