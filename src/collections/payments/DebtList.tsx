import { memo, type ReactElement, useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { flags, isOn } from '@/foundation/state/flags';
import { DataList } from '@/widgets/DataList';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { MonthStrip } from '../statements/MonthStrip';
import { StatementHeader } from '../statements/StatementHeader';
import type { Debt } from './debts';
import { KnockOffRow } from './KnockOffRow';
import type { KnockOff } from './knockOff';
import { paymentText } from './paymentTexts';
import type { useDebts } from './useDebts';

interface DebtListProps extends Pick<KnockOff, 'debts' | 'months' | 'month'> {
  /** Scrolls with the documents: small phones have no room for both. */
  head: ReactElement;
  /** In place of documents, when there are none. */
  emptyText: string;
  loading: ReturnType<typeof useDebts>['loading'];
  onMonth: (place: number) => void;
  onPress: (debt: Debt) => void;
  onLongPress: (debt: Debt) => void;
  onRetry: () => void;
}

const keyOf = ({ key }: Debt): string => key;

/** Not rendered again while an amount is typed. */
const Months = memo(MonthStrip);

/** What the customer owes, under what is entered of his payment. */
export const DebtList = ({
  head,
  emptyText,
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
    (debt: Debt, place: number) => (
      <KnockOffRow
        counter={place + 1}
        item={debt}
        click={onPress}
        choose={onLongPress}
        disableKnockOff={isOff}
      />
    ),
    [onPress, onLongPress, isOff],
  );
  return (
    <DataList
      ListHeaderComponent={
        <>
          {head}
          {months.length > 0 && <Months months={months} month={month} onMonth={onMonth} />}
          <StatementHeader />
        </>
      }
      rows={loading === 'loading' ? undefined : debts}
      loadingText={texts.retrieve_invoice}
      keyOf={keyOf}
      renderRow={renderRow}
      error={loading === 'failed' ? paymentText('not_loaded') : undefined}
      onRetry={onRetry}
      emptyText={emptyText}
      initialNumToRender={12}
      windowSize={7}
      style={styles.list}
    />
  );
};

const styles = StyleSheet.create({ list: { flex: 1, backgroundColor: shade.paper } });
