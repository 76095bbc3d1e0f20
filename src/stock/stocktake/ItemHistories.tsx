/*
 * Shows two lists about one product, its earlier sales and its earlier stock takes. Both rest on
 * the generic `History`, which sends the request, filters the answer by customer and handles
 * waiting, failure and retry. The exported components supply just the request, a text that
 * identifies it and the drawing of a row.
 */
import { type ReactElement, useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { discountBracket, soldTo } from '@/products/info/earlierSales';
import { HistoryEntry } from '@/products/info/HistoryEntry';
import { SaleLine } from '@/products/info/SaleLine';
import { searchPricHistoryPerItem } from '@/server/pages/products';
import { searchStockTakePerItem } from '@/server/pages/visits';
import { DataList } from '@/widgets/DataList';
import { PlainText } from '@/widgets/PlainText';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space, type } from '@/widgets/theme';
import { useAnswer } from '@/widgets/useAnswer';
import { useTexts } from '@/widgets/useTexts';
import { countText } from './countTexts';
import { notesOf } from './itemHistory';

/** The product's earlier sales and stock takes, from the back office. */

interface HistoryProps<Row> {
  /**
   * Identifies the request, so it has to name whatever `ask` depends on: the product code for
   * sales, the product and customer codes for stock takes.
   */
  question: string;
  /**
   * Null means that there was no answer and brings up the error text. An empty array is a valid
   * answer without rows.
   */
  ask: () => Promise<readonly Row[] | null>;
  renderRow: (row: Row) => ReactElement;
}

/** If no customer matches the search, all rows are shown. */
const History = <Row extends object>({ question, ask, renderRow }: HistoryProps<Row>) => {
  const { answer, isAsking, askAgain } = useAnswer(question, ask);
  const [text, setText] = useState('');
  // The filter works with the deferred text, so typing stays quick while a long list is redrawn
  // after it.
  const sought = useDeferredValue(text);
  // Undefined before the answer and null after a failure both become an empty list, so the filter
  // needs no check of its own.
  const all = answer ?? [];
  const found = soldTo(all, sought);
  // While a request runs, the list gets undefined and not an empty array, which keeps waiting
  // apart from having no rows. Rows are keyed by their position, so they need no id of their own.
  return (
    <View style={styles.history}>
      <View style={styles.search}>
        <SearchInput
          autoFocus={false}
          placeholder={`${useTexts().search_cust}...`}
          showLoading={isAsking}
          onChangeText={setText}
          onClearText={() => setText('')}
        />
      </View>
      <DataList
        rows={isAsking ? undefined : found.length > 0 ? found : all}
        error={answer === null ? countText('no_answer') : undefined}
        onRetry={askAgain}
        keyOf={(_, place) => String(place)}
        renderRow={renderRow}
      />
    </View>
  );
};

/** The API calls the page size `offset`. */
const SALES = 500;

/**
 * Asks for up to 500 sales in one go. The page size is constant, so the product code is enough as
 * the question. A sale without an id gets no heading.
 */
export const PriceHistory = ({ productCode }: { productCode: string }) => (
  <History
    question={productCode}
    ask={() => searchPricHistoryPerItem(productCode, SALES)}
    renderRow={(sale) => (
      <HistoryEntry
        head={
          sale.lastSelling_id ? (
            <PlainText style={styles.head}>{`#${sale.lastSelling_id}`}</PlainText>
          ) : undefined
        }
        name={sale.lastSelling_cust}
        date={sale.lastSelling_date}
      >
        <SaleLine
          price={withoutSign(sale.lastSelling_price) + discountBracket(sale)}
          quantity={`${sale.lastSelling_quantity} ${sale.lastSelling_uom}`}
          total={withoutSign(sale.lastSelling_total)}
        />
      </HistoryEntry>
    )}
  />
);

/**
 * The question joins both codes, so P1 and C2 give "P1 C2" and a change of either makes a new
 * question. Each note serves as its own key, so `notesOf` has to return different texts for one
 * row.
 */
export const StockTakeHistory = ({ productCode, custCode }: { productCode: string; custCode: string }) => {
  // Read here because `renderRow` is a plain callback, in which a hook must not be called.
  const texts = useTexts();
  return (
    <History
      question={`${productCode} ${custCode}`}
      ask={() => searchStockTakePerItem(productCode, custCode)}
      renderRow={(row) => (
        <HistoryEntry name={row.cust_company_name} date={row.created_date}>
          <PlainText style={styles.figures}>
            {[
              `${countText('uom')}: ${row.unit_uom}`,
              `${countText('in_stock')}: ${row.current_quantity}`,
              `${texts.suggested}: ${row.suggested_quantity}`,
            ].join('   ')}
          </PlainText>
          {notesOf(row, texts).map((note) => (
            <PlainText key={note} style={styles.note}>
              {note}
            </PlainText>
          ))}
        </HistoryEntry>
      )}
    />
  );
};

const styles = StyleSheet.create({
  history: { flex: 1 },
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  head: { ...type.small, color: shade.quiet },
  figures: { ...type.body, color: shade.ink },
  note: { ...type.small, color: shade.quiet },
});
