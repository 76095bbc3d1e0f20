import { memo, type ReactElement, useCallback, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { flags, isOn } from '@/foundation/state/flags';
import { DataList } from '@/widgets/DataList';
import { EmptyState } from '@/widgets/EmptyState';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { MonthStrip } from '../statements/MonthStrip';
import { StatementHeader } from '../statements/StatementHeader';
import type { Debt } from './debts';
import { KnockOffRow } from './KnockOffRow';
import type { KnockOff } from './knockOff';
import { paymentText } from './paymentTexts';
import type { useDebts } from './useDebts';

/** Shown if there are no documents. */
export interface WhenEmpty {
  emptyText: string;
  emptyWhy?: string;
  emptyAction?: { text: string; onPress: () => unknown };
}

interface DebtListProps extends WhenEmpty, Pick<KnockOff, 'debts' | 'months' | 'month'> {
  /** Scrolls with the documents, since small phones have no room for both. */
  head: ReactElement;
  /** Shown below the last document. */
  foot?: ReactElement;
  loading: ReturnType<typeof useDebts>['loading'];
  onMonth: (place: number) => void;
  onPress: (debt: Debt) => void;
  onLongPress: (debt: Debt) => void;
  onRetry: () => void;
}

/** The list item for the column headings, which stay visible while the documents scroll. */
const COLUMN_HEAD = 'column head';

const keyOf = (row: Debt | typeof COLUMN_HEAD): string => (row === COLUMN_HEAD ? row : row.key);

/** The index of the column headings, which follow the list's header. */
const FIRST_ROW = [1];

/** Memoized, so that typing an amount doesn't render it again. */
const Months = memo(MonthStrip);

/** The customer's unpaid documents, below the payment form. */
export const DebtList = ({
  head,
  foot,
  emptyText,
  emptyWhy,
  emptyAction,
  debts,
  months,
  month,
  loading,
  onMonth,
  onPress,
  onLongPress,
  onRetry,
}: DebtListProps) => {
  const texts = useTexts();
  const isOff = !isOn(flags.app_payment_ko);
  const renderRow = useCallback(
    (row: Debt | typeof COLUMN_HEAD, place: number) =>
      row === COLUMN_HEAD ? (
        <StatementHeader />
      ) : (
        <KnockOffRow
          counter={place}
          item={row}
          click={onPress}
          choose={onLongPress}
          disableKnockOff={isOff}
        />
      ),
    [onPress, onLongPress, isOff],
  );
  const hasFailed = loading === 'failed';
  const retry = { text: texts.retry, onPress: onRetry };
  // Without a connection, the documents that a kept payment settles are still shown.
  const hasRows = (loading === undefined || hasFailed) && debts.length > 0;
  const rows = useMemo(() => (hasRows ? ([COLUMN_HEAD, ...debts] as const) : []), [hasRows, debts]);
  return (
    <DataList
      ListHeaderComponent={
        <>
          {head}
          {months.length > 0 && <Months months={months} month={month} onMonth={onMonth} />}
          {!hasRows && <StatementHeader />}
        </>
      }
      ListFooterComponent={
        hasFailed && hasRows ? (
          <EmptyState icon="error-outline" text={paymentText('not_loaded')} action={retry} />
        ) : (
          foot
        )
      }
      stickyHeaderIndices={hasRows ? FIRST_ROW : undefined}
      rows={loading === 'loading' ? undefined : rows}
      loadingText={texts.retrieve_invoice}
      keyOf={keyOf}
      renderRow={renderRow}
      error={hasFailed && !hasRows ? paymentText('not_loaded') : undefined}
      onRetry={onRetry}
      emptyText={emptyText}
      emptyWhy={emptyWhy}
      emptyAction={emptyAction}
      initialNumToRender={8}
      style={styles.list}
    />
  );
};

const styles = StyleSheet.create({ list: { flex: 1, backgroundColor: shade.paper } });
