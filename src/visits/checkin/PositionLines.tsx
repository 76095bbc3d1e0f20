/*
 * Shows a place name and, below it, the time of its position, formatted by showAs and wrapped in
 * the 'last_updated' text.
 */
import { StyleSheet } from 'react-native';
import { visitText } from '@/fieldwork/visitTexts';
import { showAs } from '@/foundation/helper/dateTexts';
import { flags, isOn } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { FactLine } from './FactLine';

interface PositionLinesProps {
  place: string;
  foundAt: Date | undefined;
}

/** The phone's current place and the time of the last position. */
export const PositionLines = ({ place, foundAt }: PositionLinesProps) => {
  // An empty place hides the time as well, even when foundAt is set. With a place but no foundAt,
  // the place line stands alone.
  if (place === '' || isOn(flags.app_checkin_hidemap)) return null;
  return (
    <>
      <FactLine icon="location-pin" text={place} />
      {foundAt && (
        <PlainText style={styles.time}>
          {visitText('last_updated', { time: showAs(foundAt, 'DD/MM/YYYY hh:mmA') })}
        </PlainText>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  time: { ...type.small, color: shade.quiet, paddingHorizontal: space.m, paddingBottom: space.s },
});
