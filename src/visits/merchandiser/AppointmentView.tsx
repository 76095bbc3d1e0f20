/*
 * Draws one agenda entry as a card with customer, address, branch and time, and a mark beside
 * them. The card keeps no state: `isDone` decides whether it is struck through and disabled, and a
 * press hands the entry to the caller, which decides what happens next.
 */
import { StyleSheet, View } from 'react-native';
import { COLOR_GREEN, COLOR_RED } from '@/foundation/constants/colours';
import { showAs } from '@/foundation/helper/dateTexts';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Pulse } from '@/widgets/Pulse';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { type AgendaEntry, addressOf, isDone } from './agenda';

interface AppointmentViewProps {
  item: AgendaEntry;
  /**
   * Gets the whole entry, so that the caller can start the visit without looking it up again.
   */
  onPress: (entry: AgendaEntry) => void;
}

const Mark = ({ item }: { item: AgendaEntry }) => {
  // This is tested before `isDone`, so a finished appointment still pulses while its customer is
  // being visited. The flag is set by customer, so two appointments of the same customer pulse
  // together.
  if (item.is_checked_in) {
    return (
      <Pulse>
        <Icon name="my-location" size={22} color={COLOR_GREEN} />
      </Pulse>
    );
  }
  // Only open appointments get the red pin. A finished one shows no mark, unless the case above
  // applies.
  return isDone(item) ? null : <Icon name="location-pin" size={22} color={COLOR_RED} />;
};

/** An appointment. Tapping an open one starts the visit. */
export const AppointmentView = ({ item, onPress }: AppointmentViewProps) => (
  <Touch disabled={isDone(item)} onPress={() => onPress(item)} style={styles.card}>
    <View style={styles.texts}>
      <PlainText style={[styles.name, isDone(item) && styles.done]}>{item.cust_company_name}</PlainText>
      <PlainText numberOfLines={2} style={styles.info}>
        {addressOf(item)}
      </PlainText>
      {item.branch_name !== '' && <PlainText style={styles.info}>{item.branch_name}</PlainText>}
      <View style={styles.time}>
        <Icon name="schedule" size={16} color={shade.quiet} />
        <PlainText style={styles.clock}>{showAs(item.appointment_exact_time, 'hh:mmA')}</PlainText>
      </View>
    </View>
    <Mark item={item} />
  </Touch>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    marginHorizontal: space.m,
    marginTop: space.s,
    padding: space.m,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
  },
  texts: { flex: 1, gap: 2 },
  name: { ...type.title, color: shade.ink },
  done: { textDecorationLine: 'line-through', color: shade.quiet },
  info: { ...type.small, color: shade.quiet },
  time: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  clock: { ...type.body, fontWeight: '600', color: shade.ink },
});
