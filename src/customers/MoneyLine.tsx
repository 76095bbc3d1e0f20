/*
 * Renders a strip with a customer's credit limit at the left and the balance pushed to the right.
 * The limit appears if there is one, the balance if `app_aging_report` is on, and without either
 * nothing is rendered. The sign of the balance picks its look: 250 is shown as owed, -250 in the
 * colour of a paid one, and exactly 0 is replaced by a text.
 */
import { StyleSheet, View } from 'react-native';
import { shownAmount, withoutSign } from '@/foundation/helper/moneyTexts';
import { flags, isOn } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { ListedCustomer } from './customerList';

const Balance = ({ amount }: { amount: number }) => {
  const { no_pending, balance } = useTexts();
  if (amount === 0) return <PlainText style={[styles.figure, styles.paid]}>{no_pending}</PlainText>;
  return (
    <PlainText style={styles.label}>
      {balance}:{' '}
      <PlainText style={[styles.figure, amount > 0 ? styles.owed : styles.paid]}>
        {shownAmount(amount)}
      </PlainText>
    </PlainText>
  );
};

/** The customer's credit limit and balance. */
export const MoneyLine = ({ customer }: { customer: ListedCustomer }) => {
  const { credit_limit } = useTexts();
  // A missing, null or zero limit becomes 0, which hides the limit rather than showing a zero
  // amount.
  const limit = customer.credit_limit || 0;
  const isBalanceShown = isOn(flags.app_aging_report);
  // With the flag on, the strip stays even without a limit, because a balance of 0 still has a
  // text to show.
  if (!limit && !isBalanceShown) return null;
  return (
    <View style={styles.line}>
      {limit !== 0 && (
        <PlainText style={styles.label}>
          {credit_limit}: <PlainText style={styles.figure}>{withoutSign(limit)}</PlainText>
        </PlainText>
      )}
      <View style={styles.balance}>
        {isBalanceShown && <Balance amount={customer.current_balance ?? 0} />}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: space.s,
    paddingLeft: space.m,
    paddingRight: space.s,
    paddingVertical: space.xs,
    backgroundColor: shade.ground,
  },
  label: { ...type.small, color: shade.quiet },
  figure: { ...type.small, fontWeight: '600', color: shade.ink },
  balance: { marginLeft: 'auto' },
  paid: { color: shade.good },
  owed: { color: shade.danger },
});
