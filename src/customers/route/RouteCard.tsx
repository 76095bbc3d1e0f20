/*
 * Shows a card for the chosen customer with name, billing address and distance. It asks the server
 * for the way by road and falls back to the straight-line distance that came with the customer, so
 * the button for directions has a text in either case. The parent decides when the card is open;
 * closing it is only reported through `onClose`.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { addressText } from '@/documents/addresses';
import { NOT_AVAILABLE } from '@/foundation/constants/values';
import { openMap } from '@/platform/links';
import type { Position } from '@/platform/location';
import { getDirection } from '@/server/pages/maps';
import { Button } from '@/widgets/Button';
import { PlainText } from '@/widgets/PlainText';
import { raised, shade, space, type } from '@/widgets/theme';
import { useAnswer } from '@/widgets/useAnswer';
import { useTexts } from '@/widgets/useTexts';
import { BILLING, type NearCustomer } from './nearest';

/**
 * Longitude comes first: latitude 3.1 and longitude 101.6 become "101.6,3.1".
 */
const pointOf = ({ latitude, longitude }: Position): string => `${longitude},${latitude}`;

interface RouteCardProps {
  from: Position;
  to: NearCustomer;
  onClose: () => void;
}

/** The distance to a customer by road, with a link to directions. */
export const RouteCard = ({ from, to, onClose }: RouteCardProps) => {
  const texts = useTexts();
  const [start, end] = [pointOf(from), pointOf(to)];
  // The key contains both points, so another customer or a new position counts as a new question.
  const { answer: way, isAsking } = useAnswer(`${start} ${end}`, () => getDirection(start, end));
  const { cust_code, cust_company_name } = to.customer;
  const name = cust_company_name ?? cust_code;
  // No answer and an answer of `NOT_AVAILABLE` are treated alike. Past this check, `way` has a
  // distance and a duration.
  const hasWay = way !== undefined && way !== NOT_AVAILABLE;
  // A way of 12.34 km and 18.06 minutes reads "~12.3KM ET±18.1min"; without one, only the
  // straight-line distance is given.
  const text = hasWay
    ? `~${way.distance.toFixed(1)}KM ET±${way.duration.toFixed(1)}min`
    : `~${to.distance.toFixed(1)}KM`;
  // The directions button appears once the request has ended, so its distance doesn't change under
  // the user's finger. The card can be closed at any time.
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <PlainText style={styles.quiet}>{cust_code}</PlainText>
        {isAsking && <ActivityIndicator size="small" color={shade.quiet} />}
      </View>
      <PlainText numberOfLines={2} style={styles.name}>
        {name}
      </PlainText>
      <PlainText numberOfLines={2} style={styles.quiet}>
        {addressText(to.customer, BILLING)}
      </PlainText>
      <View style={styles.buttons}>
        {!isAsking && (
          <Button icon="navigation" text={text} onPress={() => openMap(name, to)} style={styles.way} />
        )}
        <Button kind="danger" icon="close" text={texts.close.toUpperCase()} onPress={onClose} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  card: { gap: space.xs, padding: space.m, backgroundColor: shade.paper, zIndex: 1, ...raised },
  head: { flexDirection: 'row', gap: space.s },
  quiet: { ...type.small, color: shade.quiet },
  name: { ...type.body, fontWeight: '700', color: shade.ink },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, marginTop: space.s },
  way: { flex: 1, backgroundColor: shade.good },
});
