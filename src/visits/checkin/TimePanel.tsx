/*
 * Shows the start and end of a visit side by side and fades in once there is a start. Both halves
 * use the same component, which differs only by its title and by whether its time is known.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { type VisitText, visitText } from '@/fieldwork/visitTexts';
import { showAs } from '@/foundation/helper/dateTexts';
import { flags, isOn } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/**
 * Without a time, the pending text takes its place in a lighter style and the date line is left
 * out. A running visit therefore has a full left half and a pending right half.
 */
const Moment = ({ title, at }: { title: VisitText; at: Date | undefined }) => {
  const texts = useTexts();
  return (
    <View style={styles.moment}>
      <PlainText style={styles.title}>{visitText(title)}</PlainText>
      <PlainText style={[styles.time, !at && styles.open]}>
        {at ? showAs(at, 'hh:mm A') : texts.pending}
      </PlainText>
      {at && <PlainText style={styles.date}>{showAs(at, 'DD MMM YYYY')}</PlainText>}
    </View>
  );
};

const APPEARING = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 1500,
} as const;

/**
 * Nothing is mounted without a start, so the fade runs when the start first appears. An end time
 * alone shows nothing.
 */
export const TimePanel = ({ from, to }: { from?: Date; to?: Date }) =>
  from && !isOn(flags.app_checkin_hidetime) ? (
    <Animated.View style={[styles.panel, APPEARING]}>
      <Moment title="check_in" at={from} />
      <Moment title="check_out" at={to} />
    </Animated.View>
  ) : null;

const styles = StyleSheet.create({
  panel: {
    flexDirection: 'row',
    paddingVertical: space.m,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  moment: { flex: 1, alignItems: 'center' },
  title: { ...type.small, color: shade.quiet },
  time: { ...type.heading, color: shade.ink },
  open: { color: shade.quiet, fontWeight: '400' },
  date: { ...type.small, color: shade.quiet },
});
