/*
 * Renders a sales list with a status line above it that tells how the latest request for older
 * sales went. The caller filters the rows and draws each sale, while the unfiltered history
 * supplies the status and the retry.
 */
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import type { Texts } from '@/foundation/texts/UiTexts';
import { DataList } from '@/widgets/DataList';
import { errorTexts } from '@/widgets/errorTexts';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { SalesHistory } from './useSalesHistory';

/** The status of the request for older sales. The result of the first request needs no text. */
const stateText = ({ sales, state }: SalesHistory, texts: Texts): string => {
  // A state equal to the number of sales means that everything held came from one request. With
  // 100 sales and state 100 there is no text; with 140 sales and state 40, the line reports 40 new
  // ones.
  if (!sales || state === 'unasked' || state === sales.length) return '';
  if (state === 'asking') return sales.length > 0 ? texts.more_data : texts.search_in_archive;
  if (state === 'none') return texts.no_data;
  if (state === 'no answer') return errorTexts().noAnswer;
  return texts.new_more_data.replace('@size', () => String(state));
};

interface SalesListProps {
  history: SalesHistory;
  /** The part of the sales to show. */
  rows: readonly PriceHistoryRow[] | undefined;
  renderRow: (sale: PriceHistoryRow) => ReactElement;
  emptyWhy?: string;
}

/** Earlier sales, below the status of the request for older ones. */
export const SalesList = ({ history, rows, renderRow, emptyWhy }: SalesListProps) => {
  const text = stateText(history, useTexts());
  // With no sales held, the list itself shows the error, and stateText stays empty, so the message
  // does not appear twice. If sales are held, they remain visible below a red status line.
  const isUnanswered = !history.sales && history.state === 'no answer';
  return (
    <>
      {text !== '' && (
        <PlainText role="status" style={[styles.state, history.state === 'no answer' && styles.bad]}>
          {text}
        </PlainText>
      )}
      <DataList
        rows={rows}
        keyOf={(_, place) => String(place)}
        renderRow={renderRow}
        emptyWhy={emptyWhy}
        error={isUnanswered ? errorTexts().noAnswer : undefined}
        onRetry={history.load}
        initialNumToRender={20}
        maxToRenderPerBatch={50}
      />
    </>
  );
};

const styles = StyleSheet.create({
  state: {
    ...type.small,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    textAlign: 'center',
    color: shade.ink,
    backgroundColor: shade.ground,
  },
  bad: { color: shade.danger },
});
