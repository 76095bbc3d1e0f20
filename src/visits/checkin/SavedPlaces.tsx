/*
 * Lists the recorded check-in and check-out places of one stored visit under a shared heading. It
 * reads the visit row it is given and keeps no state, so the panel changes only with that row, the
 * texts or the flag.
 */
import { StyleSheet, View } from 'react-native';
import { visitText } from '@/fieldwork/visitTexts';
import { flags, isOn } from '@/foundation/state/flags';
import type { Row } from '@/storage/schema/tables';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/** Where a saved visit started and ended. */
export const SavedPlaces = ({ visit }: { visit: Row<'check_in_table'> }) => {
  const texts = useTexts();
  // Places without a name drop out here: a visit with a check-in place but no check-out place
  // gives one entry, and a visit with neither gives an empty list, which renders nothing.
  const places = [
    { title: visitText('check_in'), name: visit.check_in_location },
    { title: visitText('check_out'), name: visit.check_out_location },
  ].filter(({ name }) => name);
  if (places.length === 0 || isOn(flags.app_checkin_hidemap)) return null;
  return (
    <View style={styles.panel}>
      <PlainText style={styles.heading}>{texts.location.toUpperCase()}</PlainText>
      {places.map(({ title, name }) => (
        <View key={title}>
          <PlainText style={styles.title}>{title}</PlainText>
          <PlainText style={styles.name}>{name}</PlainText>
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  panel: { padding: space.m, gap: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  heading: { ...type.small, fontWeight: '700', color: shade.ink },
  title: { ...type.small, color: shade.quiet },
  name: { ...type.body, color: shade.ink },
});
