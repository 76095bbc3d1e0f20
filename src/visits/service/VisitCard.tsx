/*
 * Shows one visit as a card: the facts noted at check-in and check-out, the photos if there are
 * any, and a map with both places and the route. Coordinates pass through `pointAt`, which turns
 * missing ones into 0/0, and `isKnown` then removes such points from the route. The map is centred
 * on the user, or on the check-in place while the user's position is unknown.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { JobVisit } from '@/server/rest/replies';
import { LazyMap } from '@/widgets/map/LazyMap';
import { mapTiles } from '@/widgets/map/mapTiles';
import { corner, raised, shade, space } from '@/widgets/theme';
import { jobText } from '../schedules/jobTexts';
import { Fact } from './Fact';
import { JobPhotos } from './JobPhotos';
import { shownRemark, shownTime } from './jobDisplay';

interface Point {
  readonly latitude: number;
  readonly longitude: number;
}

interface VisitCardProps {
  visit: JobVisit;
  customer: string;
  /** The user's position, if known. */
  here: Point | undefined;
}

const ZOOM = 8;
/**
 * The upper limit of the map's height. A window 700 high gives 700 × 0.6 = 420, one 1000 high
 * gives 500 instead of 600.
 */
const MAP_HEIGHT = 500;
/** A share of the window's height. The map captures swipes, so some space must remain for scrolling. */
const MAP_SHARE = 0.6;
const ignore = async (): Promise<void> => {};

/**
 * Treats 0, null and NaN alike as missing. One missing coordinate discards the other too, so 3.1
 * and 0 become 0/0 and not half a position.
 */
const pointAt = (latitude: number, longitude: number): Point =>
  latitude && longitude ? { latitude, longitude } : { latitude: 0, longitude: 0 };

/**
 * The latitude is enough, because `pointAt` sets both coordinates to 0 together. Points made in
 * another way would need both checked.
 */
const isKnown = ({ latitude }: Point): boolean => latitude !== 0;

/** A visit made for a job, with the route taken. */
export const VisitCard = ({ visit, customer, here }: VisitCardProps) => {
  const { checkin_time, checkout_time, uploads, location_log } = visit;
  // Shared by the frame and the map inside it, so that the two cannot differ in height.
  const mapSize = { height: Math.min(MAP_HEIGHT, useWindowDimensions().height * MAP_SHARE) };
  const time = (text: string) => shownTime(text, 'DD MMM YYYY  hh:mmA');
  const from = pointAt(visit.location_lat, visit.location_lng);
  const to = pointAt(visit.checkout_lat, visit.checkout_lng);
  const way = location_log.map(({ latitude, longitude }) => pointAt(latitude, longitude));
  return (
    <View style={styles.card}>
      <Fact label={jobText('person_met')} text={visit.person_met} />
      <Fact label={jobText('remark_1')} text={shownRemark(visit.remark1)} />
      <Fact label={jobText('remark_2')} text={shownRemark(visit.remark2)} />
      <Fact label={jobText('visit_note')} text={shownRemark(visit.remark3)} />
      <Fact label={jobText('check_in_place')} text={visit.checkin_location} />
      <Fact label={jobText('check_in_at')} text={time(checkin_time)} />
      <Fact label={jobText('check_out_at')} text={time(checkout_time)} />
      {uploads.length > 0 && (
        <Fact label={jobText('attachments')}>
          <JobPhotos photos={uploads} customer={customer} />
        </Fact>
      )}
      <View style={[styles.map, mapSize]}>
        <LazyMap
          tiles={mapTiles()}
          places={[
            { id: 'in', title: jobText('check_in'), ...from },
            { id: 'out', title: jobText('check_out'), ...to },
          ]}
          view={{ ...(here ?? from), zoom: ZOOM, turn: 0 }}
          way={way.filter(isKnown)}
          onPlace={ignore}
          dom={{ useExpoDOMWebView: false, style: mapSize }}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    gap: space.s,
    margin: space.m,
    padding: space.m,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
    ...raised,
  },
  map: { backgroundColor: shade.ground },
});
