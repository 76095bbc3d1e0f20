/*
 * Renders the heading row with the same `columns` styles that `StatementRow` uses for its cells,
 * which keeps headings and values aligned. A width should therefore be changed in `columns` and
 * not here.
 */
import { StyleSheet, View } from 'react-native';
import { runtime } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { shade, space } from '@/widgets/theme';
import { columns } from './statementTable';
import { statementText } from './statementTexts';

/** The column headings of a table of documents. */
export const StatementHeader = () => {
  // Appends the currency without a space: "Amt." with the currency "RM" gives "Amt.(RM)". When the
  // currency is null or undefined the brackets stay, as in "Amt.()".
  const inCurrency = (text: string): string => `${text}(${runtime.currency ?? ''})`;
  return (
    <View style={[columns.row, styles.header]}>
      <PlainText style={[columns.text, columns.bold, columns.number]}>{statementText('number')}</PlainText>
      <PlainText style={[columns.text, columns.bold, columns.code]}>{statementText('transaction')}</PlainText>
      <PlainText style={[columns.text, columns.bold, columns.amount]}>
        {inCurrency(statementText('amount'))}
      </PlainText>
      <PlainText style={[columns.text, columns.bold, columns.amount]}>
        {inCurrency(statementText('balance'))}
      </PlainText>
    </View>
  );
};

const styles = StyleSheet.create({
  header: {
    paddingVertical: space.s,
    backgroundColor: shade.ground,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
});
