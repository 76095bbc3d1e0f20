/*
 * Searches products and opens the item window for the chosen one, so that it can be added to the
 * cart or to a saved transfer. One database read supplies the line count, the usual warehouse, the
 * fields to show and the places of the saved transfer. The search hook delivers the rows and the
 * matched words. A product is chosen by a tap or, after submitting, by being the only hit, and
 * both ways end in the same `chosen` state.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { onlyOne } from '@/foundation/helper/onlyOne';
import { useHeader } from '@/navigation/useHeader';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useScreen } from '@/navigation/useScreen';
import { useProductSearch } from '@/products/search/useProductSearch';
import { readPreference } from '@/storage/access/userPreferences';
import { activeSalesperson } from '@/storage/files/companyList';
import { chosenFields } from '@/storage/readers/productFields';
import type { Product } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { Badge } from '@/widgets/Badge';
import { CountBadge } from '@/widgets/CountBadge';
import { DataList } from '@/widgets/DataList';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { FoundProduct } from './FoundProduct';
import { StockTransferItemModal } from './StockTransferItemModal';
import { readTransferLines, type WhichTransfer } from './transferData';
import { transferText } from './transferTexts';

declare module '@/navigation/params' {
  interface ScreenParams {
    StockTransferItems: {
      /** The saved transfer to add products to. Without it, they go into the cart. */
      st_id?: string;
    };
  }
}

/**
 * Passed to the product search as its `delay`.
 */
const PAUSE = 700;
/**
 * One shared array keeps the same identity on every render. An empty literal as the default would
 * be a new `fields` prop for the rows each time.
 */
const NO_FIELDS: readonly string[] = [];

/** Searches products for a stock transfer. */
export const StockTransferItems = () => {
  const texts = useTexts();
  const { getParam, goBack } = useScreen<'StockTransferItems'>();
  const st_id = getParam('st_id');
  const which = useMemo<WhichTransfer>(() => ({ owner: activeSalesperson(), st_id }), [st_id]);
  const stored = useStored(
    (db) => {
      // A cart has no row in `stock_transfer`, so nothing is looked up for it and `saved` stays
      // undefined.
      const saved = which.st_id === undefined ? undefined : db.get('stock_transfer', which.st_id);
      return {
        count: readTransferLines(db, which).length,
        usual: readPreference('warehouse', db, which.owner) ?? '',
        fields: chosenFields(db, PREF_SEARCH_CRITERIA)?.pref_list,
        saved: saved && { from: saved.from_location ?? '', to: saved.to_location ?? '' },
      };
    },
    [which],
  );
  // The defaults let the screen render while there is no result: the badge is hidden at a count of
  // 0 and the usual warehouse is blank.
  const { count = 0, usual = '', fields = NO_FIELDS, saved } = stored ?? {};
  const isConnected = useIsConnected();
  const search = useProductSearch({
    delay: PAUSE,
    // Text of one character is not searched online: "t" gives false, while "te" gives true as long
    // as there is a connection.
    asksOnline: (text) => isConnected && text.length > 1,
    preset_wh: usual,
  });
  const { rows, words } = search.results;
  const [chosen, setChosen] = useState<Product>();
  const open = useLatest(setChosen);
  // Waits for the submitted search before deciding. If `onlyOne` returns nothing, no window opens
  // and the user picks from the list.
  const submit = async () => {
    const only = onlyOne(await search.submit());
    // Meanwhile the user may have opened another product.
    if (only) setChosen((opened) => opened ?? only);
  };

  // The light follows the state of the search, not `isConnected`, so it can differ from the
  // connection. The badge icon leads back to the previous screen.
  useHeader({
    title: texts.product,
    right: (
      <>
        <View style={[styles.light, { backgroundColor: search.isOnline ? shade.good : shade.warning }]} />
        <Badge
          hidden={count === 0}
          badgeElement={<CountBadge count={count} />}
          mainElement={
            <HeaderIcon name="local-shipping" label={transferText('lines', { count })} onPress={goBack} />
          }
        />
      </>
    ),
  });

  // Rows are undefined only while a search is waiting and nothing has been found yet, which keeps
  // that state apart from an empty result. The window takes its places from the saved transfer.
  // Without one, the source is left blank and the usual warehouse is the destination, so "VAN"
  // gives from "" and to "VAN".
  return (
    <View style={styles.screen}>
      <View style={styles.search}>
        <SearchInput
          placeholder={`${texts.search_prod_cat}...`}
          returnKeyType="done"
          showLoading={search.isWaiting}
          onChangeText={search.change}
          onClearText={search.clear}
          onSubmit={submit}
        />
      </View>
      <DataList
        rows={search.isWaiting && rows.length === 0 ? undefined : rows}
        keyOf={({ product_code }) => product_code}
        renderRow={(product) => (
          <FoundProduct product={product} fields={fields} words={words} warehouse={usual} onPress={open} />
        )}
        emptyPicture="search"
        emptyText={words.length > 0 ? texts.no_prod : texts.search_prod}
        onEndReached={search.more}
        onEndReachedThreshold={0.5}
      />
      {chosen && (
        <StockTransferItemModal
          which={which}
          product={chosen}
          places={saved ?? { from: '', to: usual }}
          onClose={() => setChosen(undefined)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  light: { width: 10, height: 10, borderRadius: 5 },
});
