/*
 * Shows the active segments of one event as a list, together with a search started for the same
 * event. A tapped row and a tapped search result both end in `open`, which hands the event, the
 * segment and the order's fields to the BundleEventSubDtl screen. The top bar shows the current
 * query or, while that is empty, a placeholder with the event's name.
 */
import { StyleSheet, View } from 'react-native';
import { shortened } from '@/foundation/helper/text';
import { useScreen } from '@/navigation/useScreen';
import type { Row } from '@/storage/schema/tables';
import { DataList } from '@/widgets/DataList';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { BundleRow, Note } from './BundleRow';
import { BundleSearch } from './BundleSearch';
import { BundleTopBar } from './BundleTopBar';
import { type BundleOrder, bundleOrderOf } from './bundleOrder';
import { segmentTexts } from './bundleTexts';
import { useBundleSearch } from './useBundleSearch';

declare module '@/navigation/params' {
  interface ScreenParams {
    BundleEventDtl: Partial<BundleOrder> & { event: Row<'bundle_events'> };
  }
}

type Segment = Row<'bundle_event_dtl'>;

const LONGEST_SEARCH = 23;

interface BundleSegmentRowProps {
  segment: Segment;
  index: number;
  onPress: () => void;
}

const BundleSegmentRow = ({ segment, index, onPress }: BundleSegmentRowProps) => {
  // `Note` draws a dash for an empty text, so the warning needs its own check below; without it,
  // each segment that has no `highlight` would show a warning icon with a dash.
  const { note, highlight } = segmentTexts(segment);
  return (
    <BundleRow index={index} title={segment.d_name} onPress={onPress}>
      <Note icon="notes" text={segment.d_desc} />
      <Note icon="lightbulb-outline" text={note} />
      {highlight !== '' && <Note icon="warning-amber" text={highlight} isWarning />}
    </BundleRow>
  );
};

const Segments = ({ event, order }: { event: Row<'bundle_events'>; order: BundleOrder }) => {
  const texts = useTexts();
  const { navigate } = useScreen();
  const search = useBundleSearch(event);
  const open = (segment: Segment) =>
    navigate('BundleEventSubDtl', { parent: event, dtl_data: segment, edit: false, ...order });
  const placeholder = texts.search_segments.replace('@event', () => event.e_name ?? '');
  return (
    <View style={styles.screen}>
      <BundleTopBar
        order={order}
        search={shortened(search.query || placeholder, LONGEST_SEARCH)}
        onSearch={search.open}
      />
      <DataList
        rows={event.dtl.filter(({ active_status }) => active_status === 1)}
        keyOf={({ d_code }) => d_code}
        renderRow={(segment, index) => (
          <BundleSegmentRow segment={segment} index={index} onPress={() => open(segment)} />
        )}
        emptyPicture="search"
        contentContainerStyle={styles.rows}
      />
      <BundleSearch
        search={search}
        skipParent
        onPress={({ redirect_data }) => 'd_code' in redirect_data && open(redirect_data)}
      />
    </View>
  );
};

/** Lists the segments of an event with their rules. */
export const BundleEventDtl = () => {
  const { getParam } = useScreen<'BundleEventDtl'>();
  // Without an event the screen draws nothing, and `Segments` with its search doesn't mount.
  const event = getParam('event');
  return event && <Segments event={event} order={bundleOrderOf(getParam('order_id'))} />;
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.ground },
  rows: { paddingBottom: space.l },
});
