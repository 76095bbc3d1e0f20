/*
 * Shows the active bundle events as a list with a search, and opens the chosen one. The order's
 * details are read from the screen's parameter and passed along with each navigation, so that the
 * next screens add to the same order. List and search work on the same stored events, and a search
 * hit can lead past the event straight to one of its parts.
 */
import { StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { shortened } from '@/foundation/helper/text';
import { useScreen } from '@/navigation/useScreen';
import { activeEvents } from '@/storage/readers/bundleEvents';
import type { Row } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { BundleRow, Note } from './BundleRow';
import { BundleSearch } from './BundleSearch';
import { BundleTopBar } from './BundleTopBar';
import { type BundleOrder, bundleOrderOf } from './bundleOrder';
import { bundleText } from './bundleTexts';
import { useBundleSearch } from './useBundleSearch';

declare module '@/navigation/params' {
  interface ScreenParams {
    /** Without an order, bundles are added to the next one. */
    BundleEvent: Partial<BundleOrder>;
  }
}

type Event = Row<'bundle_events'>;

/**
 * One shared array, so that the search gets the same reference on each render while there are no
 * events yet. A new `[]` each time would look like changed data.
 */
const NONE: readonly Event[] = [];
const LONGEST_SEARCH = 27;

/**
 * The badge counts only the parts whose `active_status` is 1: an event with the statuses 1, 0 and
 * 1 shows 2.
 */
const BundleEventRow = ({ event, index, onPress }: { event: Event; index: number; onPress: () => void }) => (
  <BundleRow
    index={index}
    title={event.e_name}
    badge={event.dtl.filter(({ active_status }) => active_status === 1).length}
    onPress={onPress}
  >
    <Note icon="notes" text={event.e_desc} />
    <View style={styles.dates}>
      <Note icon="event" text={shownDate(event.e_date_from, true)} />
      <Note icon="event-busy" text={shownDate(event.e_date_to, true)} />
    </View>
  </BundleRow>
);

/** Lists the company's promotional bundles, to add them to an order. */
export const BundleEvent = () => {
  const texts = useTexts();
  const { getParam, navigate } = useScreen<'BundleEvent'>();
  // Only `order_id` is taken from the parameters; the rest of the order is worked out from it
  // again.
  const order = bundleOrderOf(getParam('order_id'));
  const events = useStored(activeEvents);
  const search = useBundleSearch(events ?? NONE);
  // `order` is spread into the parameters, so its fields arrive next to `event` and not nested.
  const open = (event: Event) => navigate('BundleEventDtl', { event, ...order });
  return (
    <View style={styles.screen}>
      <BundleTopBar
        order={order}
        search={shortened(search.query || texts.search_bundle, LONGEST_SEARCH)}
        onSearch={search.open}
      />
      <DataList
        rows={events}
        keyOf={({ e_code }) => e_code}
        renderRow={(event, index) => (
          <BundleEventRow event={event} index={index} onPress={() => open(event)} />
        )}
        emptyPicture="search"
        emptyWhy={bundleText('none_running')}
        contentContainerStyle={styles.rows}
      />
      <BundleSearch
        search={search}
        onPress={({ data, redirect_data }) => {
          // A hit is either a part of an event, which has a `d_code`, or the event itself. A part
          // opens directly, with its event as `parent` and `edit: false`, since it is being added
          // and not changed.
          if ('d_code' in redirect_data) {
            navigate('BundleEventSubDtl', { parent: data, dtl_data: redirect_data, edit: false, ...order });
          } else open(data);
        }}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.ground },
  rows: { paddingBottom: space.l },
  dates: { flexDirection: 'row', gap: space.m },
});
