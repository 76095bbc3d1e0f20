import { StyleSheet } from 'react-native';
import { type Amount, numberFormat, readNumber } from '@/foundation/helper/numbers';
import { shade, space, type } from '@/widgets/theme';

/** The column widths that the rows of statements and payments share. */
export const columns = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.s, gap: space.xs },
  number: { width: 52 },
  code: { flex: 35 },
  amount: { flex: 28, textAlign: 'right' },
  text: { fontSize: 15, lineHeight: 20, color: shade.ink },
  bold: { fontWeight: '700' },
  small: { ...type.small, color: shade.quiet },
  owed: { color: shade.danger },
});

/** Without the currency, which is in the column heading. */
export const tableAmount = (value: Amount): string => {
  const amount = readNumber(value) || 0;
  const text = numberFormat(amount, 2);
  return amount < 0 ? `(${text})` : text;
};
