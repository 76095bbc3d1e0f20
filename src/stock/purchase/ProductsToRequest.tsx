/*
 * Shows a modal in which products are searched and put into a purchase request. Typed text goes to
 * the product search, whose results become the rows, and each row writes its quantity straight to
 * the editor, so there is nothing to confirm on closing. The request belongs to the editor and the
 * results to the search; only the typed text is held here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useProductSearch } from '@/products/search/useProductSearch';
import { readPreference } from '@/storage/access/userPreferences';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { PurchaseReqItem } from './PurchaseReqItem';
import { requestText } from './requestTexts';
import type { usePurchaseRequest } from './usePurchaseRequest';

interface ProductsToRequestProps {
  open: boolean;
  editor: ReturnType<typeof usePurchaseRequest>;
  onClose: () => void;
}

const PAUSE = 700;

/** Searches products for a purchase request. The results are kept while it is closed. */
export const ProductsToRequest = ({ open, editor, onClose }: ProductsToRequestProps) => {
  const texts = useTexts();
  const isConnected = useIsConnected();
  const isOnlineAllowed = useStored((db) => readPreference('searchesOnline', db));
  const search = useProductSearch({
    delay: PAUSE,
    // Needs both a connection and a preference that is exactly true, so an undefined preference
    // counts as no.
    asksOnline: () => isConnected && isOnlineAllowed === true,
  });
  // Typing and clearing change this text and the search together; changing only one would leave
  // results that don't fit the text.
  const [text, setText] = useState('');
  const { rows, words } = search.results;
  // Finds the quantity of a row by its product code. Without a request the map gets undefined and
  // stays empty, so every product shows 0. If a code occurs twice, the later item counts.
  const quantities = new Map(
    editor.request?.items.map(({ product_code, quantity }) => [product_code, quantity ?? 0]),
  );
  // While a search is waiting and there are no rows, the list gets undefined instead of an empty
  // array, so it isn't told that nothing was found. Earlier rows stay during a new search. The
  // quantities aren't part of the rows, so extraData must carry the request for a changed quantity
  // to be drawn.
  return (
    <ScreenModal open={open} title={requestText('add')} onClose={onClose}>
      <View style={styles.search}>
        <SearchInput
          preset={text}
          placeholder={`${texts.search_prod}...`}
          returnKeyType="done"
          showLoading={search.isWaiting}
          onChangeText={(typed) => {
            setText(typed);
            search.change(typed);
          }}
          onClearText={() => {
            setText('');
            search.clear();
          }}
          onSubmit={search.submit}
        />
      </View>
      <DataList
        rows={search.isWaiting && rows.length === 0 ? undefined : rows}
        keyOf={({ product_code }) => product_code}
        extraData={editor.request}
        renderRow={(product) => (
          <PurchaseReqItem
            product={product}
            quantity={quantities.get(product.product_code) ?? 0}
            location={editor.location}
            onQuantity={editor.setQuantity}
            onDelete={editor.deleteItem}
          />
        )}
        emptyPicture="search"
        emptyText={words.length > 0 ? texts.no_prod : texts.search_prod}
        onEndReached={search.more}
        onEndReachedThreshold={0.5}
        contentContainerStyle={styles.rows}
      />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  rows: { paddingBottom: space.s },
});
