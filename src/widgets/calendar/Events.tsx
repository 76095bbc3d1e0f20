/*
 * Turns a day's visit counts into coloured dots. The counts in `today` take precedence; `attended`
 * and `missed` are drawn only if `today.tcount` is zero.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../UiBasics';
import type { DayEvents } from './makeEvent';

const DotRow = ({ count, color }: { count: number; color: string }) => (
  <View style={styles.row}>
    {Array.from({ length: count }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: dots are all alike
      <View key={index} style={[styles.dot, { backgroundColor: color }]} />
    ))}
  </View>
);

/** Shows a dot for each visit of a day. */
export const Events = ({ today, attended, missed, pastDate, futureDate }: DayEvents) => {
  if (today.tcount + attended + missed === 0) return null;
  // With 2 attended and 1 remaining today, two green dots stand above one in the warning colour.
  // On other days, missed visits are red only if the date is past. A row without dots would still
  // add its margin of 2.
  return today.tcount !== 0 ? (
    <View>
      <DotRow count={today.tattended} color={colors.COLOR_GREEN} />
      <DotRow count={today.tremaining} color={colors.COLOR_WARNING} />
    </View>
  ) : (
    <View>
      {!(futureDate && attended === 0) && <DotRow count={attended} color={colors.COLOR_GREEN} />}
      <DotRow count={missed} color={pastDate ? colors.COLOR_RED : colors.COLOR_WARNING} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 2, marginBottom: 2 },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
