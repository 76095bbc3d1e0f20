/*
 * Draws the two warehouses of a transfer side by side, the source on the left and the destination
 * on the right. Each half can be pressed if it was given a handler, and the bar itself holds no
 * state: the caller passes the places and changes them.
 */
import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { Places } from './transferData';
import { isOnePlace } from './transferPlaces';

interface LocationBarProps {
  places: Places;
  /** Without them, the warehouses are read-only. */
  onFrom?: () => void;
  onTo?: () => void;
}

interface PlaceProps {
  /**
   * Limited to the names of the icon family that Place draws with.
   */
  icon: IconName<'material-community'>;
  label: string;
  code: string;
  onPress?: () => void;
}

/**
 * The handler decides how a place looks as well as what it does: without one, the touch is
 * disabled, the icon is grey and the arrow is missing. An empty code is shown as a dash.
 */
const Place = ({ icon, label, code, onPress }: PlaceProps) => (
  <Touch disabled={!onPress} onPress={onPress} style={styles.place}>
    <Icon
      family="MaterialCommunityIcons"
      name={icon}
      size={24}
      color={onPress ? shade.accent : shade.quiet}
    />
    <View style={styles.texts}>
      <PlainText style={styles.label}>{label}</PlainText>
      <PlainText numberOfLines={1} style={styles.code}>
        {code.toUpperCase() || '-'}
      </PlainText>
    </View>
    {onPress && <Icon name="expand-more" size={20} color={shade.quiet} />}
  </Touch>
);

/** The source and destination of a transfer. Red while both are the same. */
export const LocationBar = ({ places, onFrom, onTo }: LocationBarProps) => {
  const texts = useTexts();
  // Used for the border and for the divider, so the whole frame changes colour together.
  const borderColor = isOnePlace(places) ? shade.danger : shade.line;
  return (
    <View style={[styles.bar, { borderColor }]}>
      <Place icon="warehouse" label={texts.from_loc} code={places.from} onPress={onFrom} />
      <View style={[styles.divider, { backgroundColor: borderColor }]} />
      <Place icon="truck-outline" label={texts.to_loc} code={places.to} onPress={onTo} />
    </View>
  );
};

/**
 * Both places have flex 1 and share the width equally. The texts take what the icons leave, so a
 * long code is cut to one line.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    margin: space.s,
    borderWidth: 1,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
  },
  place: {
    flex: 1,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s,
  },
  texts: { flex: 1 },
  label: { ...type.small, color: shade.quiet },
  code: { ...type.body, fontWeight: '600', color: shade.ink },
  divider: { width: 1 },
});
