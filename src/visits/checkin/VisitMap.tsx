/*
 * Draws a map centred on the given position, or a panel with an error text when there is none. The
 * position is both the user marker and the centre of the view, so the map moves along with it.
 */
import { StyleSheet, View } from 'react-native';
import type { Place } from '@/fieldwork/visit';
import { flags, isOn } from '@/foundation/state/flags';
import { Icon } from '@/widgets/Icon';
import { LazyMap } from '@/widgets/map/LazyMap';
import { mapTiles } from '@/widgets/map/mapTiles';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

const STREET = 16;
/**
 * Kept outside the component, like ignore, so that the map gets the same array and function in
 * each render.
 */
const NO_PLACES: [] = [];
const ignore = async (): Promise<void> => {};

/** A map that follows the salesperson. Hidden until there is a position. */
export const VisitMap = ({ here }: { here: Place }) => {
  const texts = useTexts();
  if (isOn(flags.app_checkin_hidemap)) return null;
  const { latitude, longitude } = here;
  // Only 0/0 counts as no position. Latitude 0 with longitude 32.5 lies on the equator and still
  // gets a map. Both branches use the same height, so the content below doesn't jump.
  return latitude !== 0 || longitude !== 0 ? (
    <View style={styles.map}>
      <LazyMap
        tiles={mapTiles()}
        places={NO_PLACES}
        user={{ latitude, longitude }}
        view={{ latitude, longitude, zoom: STREET, turn: 0 }}
        onPlace={ignore}
        dom={{ useExpoDOMWebView: false, style: styles.map }}
      />
    </View>
  ) : (
    <View style={[styles.map, styles.none]}>
      <Icon name="link-off" size={32} color={shade.quiet} />
      <PlainText style={styles.text}>{texts.map_error}</PlainText>
    </View>
  );
};

const styles = StyleSheet.create({
  map: { height: 200, backgroundColor: shade.ground },
  none: { alignItems: 'center', justifyContent: 'center', gap: space.s, padding: space.m },
  text: { ...type.body, color: shade.quiet, textAlign: 'center' },
});
