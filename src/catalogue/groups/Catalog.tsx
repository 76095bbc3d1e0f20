/*
 * Shows the product groups as a grid of tiles with a search field and, where tags are offered, a
 * filter. Search text and filter go to useCatalog, which returns the groups to list. Pressing a
 * tile opens the group's details, either on their own or for a saved document.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { flags } from '@/foundation/state/flags';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { Badge } from '@/widgets/Badge';
import { CountBadge } from '@/widgets/CountBadge';
import { tileColumns } from '@/widgets/column';
import { DataList } from '@/widgets/DataList';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { noMatch } from '@/widgets/noMatch';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { CatalogCell } from './CatalogCell';
import { CatalogFilter } from './CatalogFilter';
import { chosenTags, offeredTags } from './catalogFilter';
import { groupText } from './groupTexts';
import { useCatalog } from './useCatalog';

/**
 * Adds this screen's parameters to the shared ScreenParams type, which lets useScreen check their
 * names. It exists for types only and has no effect at run time.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    Catalog: {
      /** `FROM_NAVIGATION` for a read-only view. */
      from?: string;
      /** Focuses the search field. */
      focus?: boolean;
      /** The saved document to which the group is added. */
      order_id?: string;
      showCartButton?: boolean;
    };
  }
}

/** The company's product groups with pictures. */
export const Catalog = () => {
  const texts = useTexts();
  const { getParam, navigate } = useScreen<'Catalog'>();
  const { groups, isNarrowed, filter, setFilter, setQuery } = useCatalog();
  const [isChoosing, setIsChoosing] = useState(false);
  // The number of chosen tags appears on the filter icon, and the badge is hidden at 0.
  const count = chosenTags(filter);
  useHeader({
    title: texts.catalog,
    right: offeredTags(flags.app_catalog_filter) && (
      <Badge
        hidden={count === 0}
        badgeElement={<CountBadge count={count} />}
        mainElement={
          <HeaderIcon name="filter-list" label={texts.filter} onPress={() => setIsChoosing(true)} />
        }
      />
    ),
  });

  const open = useLatest((catalog: NonNullable<typeof groups>[number]) => {
    // The order number decides the destination: with one, the details open for adding to that
    // document, otherwise as the ordinary view. The from parameter is passed on, so a read-only
    // view stays marked as such.
    const order_id = getParam('order_id');
    const params = { catalog, order_id, from: getParam('from') };
    navigate(order_id ? 'CatalogDetailsToOrder' : 'CatalogDetails', params);
  });

  // An empty list has two explanations: nothing matches while the list is narrowed, or there are
  // no groups at all. The filter panel is mounted only while it is open, so each opening starts
  // from the current filter.
  return (
    <>
      <View style={styles.search}>
        <SearchInput
          autoFocus={getParam('focus', false)}
          placeholder={`${texts.search_cat_name}...`}
          returnKeyType="done"
          onChangeText={setQuery}
          onClearText={() => setQuery('')}
        />
      </View>
      <DataList
        rows={groups}
        keyOf={(group) => String(group.grp_id)}
        renderRow={(group) => <CatalogCell group={group} onOpen={open} />}
        numColumns={tileColumns()}
        initialNumToRender={4}
        contentContainerStyle={styles.grid}
        emptyText={texts.no_prod}
        emptyWhy={isNarrowed ? noMatch() : groupText('no_groups')}
      />
      {isChoosing && (
        <CatalogFilter
          currentlySelected={filter}
          onClose={(chosen) => {
            // The selection takes effect only when the panel closes, not with each tag.
            setFilter(chosen);
            setIsChoosing(false);
          }}
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s, backgroundColor: shade.paper },
  grid: { padding: space.xs, paddingBottom: space.l },
});
