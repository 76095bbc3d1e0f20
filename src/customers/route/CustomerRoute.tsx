/*
 * Shows customers around the salesperson on a map with a sliding list. `CustomerRoute` takes the
 * customers from the navigation parameters, waits for a position and has `nearestCustomers` work
 * out the distances; until there is something to show, it renders a waiting or empty state
 * instead. `Nearby` then owns the map's view, the chosen customer, the chosen place and the state
 * of the panel. Taps on the map and in the list both end in `choose`, so they have the same
 * effect.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { tell } from '@/foundation/messages';
import { flags } from '@/foundation/state/flags';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import type { Position } from '@/platform/location';
import { EmptyState } from '@/widgets/EmptyState';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { LazyMap } from '@/widgets/map/LazyMap';
import { mapTiles } from '@/widgets/map/mapTiles';
import type { MapView } from '@/widgets/map/PlaceMap';
import { PlainText } from '@/widgets/PlainText';
import { SlidingPanel } from '@/widgets/SlidingPanel';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { customerText } from '../customerTexts';
import { NearList } from './NearList';
import { type NearCustomer, nearestCustomers, type PlaceTag, placeTags, type RouteCustomer } from './nearest';
import { RouteCard } from './RouteCard';
import { usePosition } from './usePosition';

/**
 * Adds this screen's parameters to the shared navigation types, which lets `custList` be typed
 * where it is read.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    CustomerRoute: { custList: readonly RouteCustomer[] };
  }
}

/**
 * Higher numbers are closer: `country` for the first view, `region` for a place or the user's
 * position, `street` for a chosen customer.
 */
const ZOOM = { country: 5, region: 8, street: 12 };
const LOW = 150;

interface NearbyProps {
  position: Position;
  customers: readonly NearCustomer[];
}

/**
 * Only mounted once a position is known. A refreshed position updates the distances and the user's
 * marker, but the view stays where it is, since its initial value is used just once.
 */
const Nearby = ({ position, customers }: NearbyProps) => {
  const { height } = useWindowDimensions();
  const [view, setView] = useState<MapView>({ ...position, zoom: ZOOM.country, turn: 0 });
  // Keeps the code instead of the entry, so that `selected` is looked up again with its new
  // distance after the position changes.
  const [chosen, setChosen] = useState<string>();
  const [tag, setTag] = useState<PlaceTag>();
  const [isListUp, setIsListUp] = useState(false);
  // Memoized so that moving the view or the panel doesn't build a new array of places. A title has
  // two lines, the name (or the code if there is none) and the distance to one decimal, so 1.11 is
  // shown as 1.1.
  const places = useMemo(
    () =>
      customers.map(({ customer: { cust_code, cust_company_name }, latitude, longitude, distance }) => ({
        id: cust_code,
        latitude,
        longitude,
        title: `${cust_company_name ?? cust_code}\n${customerText('away', { distance: distance.toFixed(1) })}`,
      })),
    [customers],
  );

  // `turn` grows with each move, so a second move to the same place still differs from the first
  // and can bring back a map that the user has dragged away. The updater reads the previous view,
  // which lets the callback do without dependencies.
  const moveTo = useCallback(
    ({ latitude, longitude }: Position, zoom: number) =>
      setView(({ turn }) => ({ latitude, longitude, zoom, turn: turn + 1 })),
    [],
  );
  // Lowers the panel so that the map isn't covered when it moves to the customer.
  const choose = (near: NearCustomer) => {
    setChosen(near.customer.cust_code);
    setIsListUp(false);
    moveTo(near, ZOOM.street);
  };
  const selected = customers.find(({ customer }) => customer.cust_code === chosen);
  return (
    <View style={styles.screen}>
      {selected && <RouteCard from={position} to={selected} onClose={() => setChosen(undefined)} />}
      <View style={styles.map}>
        <LazyMap
          tiles={mapTiles()}
          places={places}
          selected={chosen}
          user={position}
          view={view}
          onPlace={async (id) => {
            // The map only hands back an id, and one that is no longer in the list is ignored.
            const near = customers.find(({ customer }) => customer.cust_code === id);
            if (near) choose(near);
          }}
          dom={{ useExpoDOMWebView: false, style: styles.map }}
        />
        <SlidingPanel isUp={isListUp} onMove={setIsListUp} low={LOW} high={height / 1.3}>
          <NearList
            customers={customers}
            tags={placeTags(flags.app_def_states)}
            tag={tag}
            onTag={(place) => {
              // Without a place, the tag is cleared and the map returns to the user's position.
              setTag(place);
              setIsListUp(false);
              moveTo(place ?? position, ZOOM.region);
            }}
            onChoose={choose}
          />
        </SlidingPanel>
      </View>
    </View>
  );
};

/** The customers near the salesperson, on a map and sorted by distance. */
export const CustomerRoute = () => {
  const texts = useTexts();
  const { getParam, goBack } = useScreen<'CustomerRoute'>();
  const list = getParam('custList');
  const { position, find } = usePosition();
  // Stays `undefined` or `null` along with the position. An empty array means that the position is
  // known but no customer has one.
  const customers = useMemo(() => position && nearestCustomers(list ?? [], position), [list, position]);

  useHeader({
    title: texts.customer_route,
    right: position !== undefined && (
      <HeaderIcon label={customerText('find_again')} name="refresh" onPress={find} />
    ),
  });
  // True for a missing list as well as an empty one.
  const isEmpty = !list?.length;
  // Leaves the screen only after the message has been dealt with.
  useEffect(() => {
    if (isEmpty) tell(texts.no_cust_record, 'warning').then(goBack);
  }, [isEmpty, texts, goBack]);

  // The early returns must stay below the hooks, because React needs the same hooks in the same
  // order on each render.
  if (isEmpty) return null;
  // `undefined` means that the first look-up is still running; `null`, handled next, means that it
  // found nothing.
  if (position === undefined) {
    return (
      <View style={styles.waiting}>
        <ActivityIndicator size="large" color={shade.danger} />
        <PlainText style={styles.text}>{texts.finding_customers}</PlainText>
      </View>
    );
  }
  if (!position || !customers) {
    return (
      <EmptyState
        icon="location-disabled"
        text={customerText('no_position')}
        action={{ text: texts.retry, onPress: find }}
      />
    );
  }
  if (customers.length === 0) return <EmptyState icon="location-disabled" text={texts.no_cust_loc} />;
  return <Nearby position={position} customers={customers} />;
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  map: { flex: 1 },
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.m },
  text: { ...type.body, color: shade.quiet },
});
