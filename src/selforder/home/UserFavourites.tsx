/*
 * Lists the favourites stored on the device and lets the customer open one or clear them all.
 * Stored records become catalogue products before they reach the rows, and the cart quantities are
 * read once and shared by the rows. Clearing deletes from storage and touches no state here; the
 * list gets its contents from the stored data.
 */
import { StyleSheet, View } from 'react-native';
import { askToRemove } from '@/foundation/messages';
import { navigate } from '@/navigation/go';
import { deleteFavourites } from '@/storage/delete/wholeTables';
import { favouriteProducts } from '@/storage/readers/selfOrder';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { IconButton } from '@/widgets/IconButton';
import { shade } from '@/widgets/theme';
import { cartText } from '../cart/cartTexts';
import { useInCart } from '../catalogue/useInCart';
import { type CatalogueProduct, catalogueProduct } from '../product/catalogueProduct';
import { barButton, ShopBar } from '../ShopBar';
import { DescribedProduct } from './DescribedProduct';
import { homeTexts } from './homeTexts';

/**
 * Kept outside the component so that its identity never changes, which lets the memoised rows skip
 * needless renders.
 */
const open = (item: CatalogueProduct): void => navigate('UserAddProduct', { item });

const clear = async (): Promise<void> => {
  const texts = homeTexts();
  // Deleting waits for the answer, and anything but a yes leaves the favourites as they are.
  const isSure = await askToRemove(texts.clear_ask, { yes: texts.clear_yes, no: texts.clear_no });
  if (isSure) await deleteFavourites();
};

/** The customer's favourites that are still available. */
export const UserFavourites = () => {
  const texts = homeTexts();
  // Also given to the list as extraData, because a change in the cart alters the rows without
  // altering the favourites themselves.
  const inCart = useInCart();
  const favourites = useStored((db) => favouriteProducts(db).map(catalogueProduct));
  // True for an empty list and also while there is no stored result yet, so the clear button is
  // disabled and dimmed in both cases.
  const isEmpty = !favourites?.length;
  return (
    <View style={styles.screen}>
      <ShopBar title={texts.favourites}>
        <IconButton
          {...barButton}
          name="delete-sweep"
          aria-label={texts.clear}
          color={shade.danger}
          disabled={isEmpty}
          style={isEmpty && styles.dimmed}
          onClick={clear}
        />
      </ShopBar>
      <DataList
        rows={favourites}
        keyOf={(product) => product.product_code}
        extraData={inCart}
        renderRow={(product) => <DescribedProduct item={product} inCart={inCart} onClick={open} />}
        emptyText={texts.no_favourites}
        emptyPicture="empty"
        emptyWhy={texts.favourites_why}
        emptyAction={{ text: cartText('to_products'), onPress: () => navigate('Product') }}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  dimmed: { opacity: 0.5 },
});
