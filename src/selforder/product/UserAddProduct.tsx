/*
 * Shows one product with its media, offers, stock and units, and a form that adds it to the cart
 * or changes an existing cart line. `UserAddProduct` reads the screen's parameters and mounts
 * `ProductPage`, which leaves the form's state to `useProductPage`. The controls show values of
 * that state and call the hook to change them; the next render then brings a new total and new
 * limits, which decide whether the warning appears and the save button works. `goBack` is handed
 * to the hook, which calls it after a successful save or a confirmed removal.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { useScreen } from '@/navigation/useScreen';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { Badge } from '@/widgets/Badge';
import { Button } from '@/widgets/Button';
import { CountBadge } from '@/widgets/CountBadge';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { Resting } from '@/widgets/Resting';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { Stepper } from '@/widgets/Stepper';
import { TextField } from '@/widgets/TextField';
import { shade, space, type } from '@/widgets/theme';
import { barButton, ShopBar } from '../ShopBar';
import { ContactButtons } from './ContactButtons';
import type { CatalogueProduct } from './catalogueProduct';
import { inquiryText } from './contacts';
import { Offers } from './Offers';
import { ProductMedia } from './ProductMedia';
import { productText } from './productTexts';
import { StockTags } from './StockTags';
import { useProductPage } from './useProductPage';

/**
 * Merges this screen's parameters into the app-wide `ScreenParams`, so that
 * `useScreen<'UserAddProduct'>` can check the names and types of `getParam`. It exists only for
 * the type checker and does nothing at run time.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    UserAddProduct: {
      item: CatalogueProduct;
      /** The cart line to change. Without it, a new line is added. */
      lineId?: number;
    };
  }
}

/**
 * Kept apart from `ProductPage` because hooks may not be called conditionally: the check for a
 * missing item happens here, so the page and its hook can rely on having a product. Without an
 * item nothing is drawn.
 */
export const UserAddProduct = () => {
  const { getParam } = useScreen<'UserAddProduct'>();
  const item = getParam('item');
  return item && <ProductPage key={`${item.product_code} ${getParam('lineId')}`} product={item} />;
};

/** A product's details, and the form to add it to the cart. */
const ProductPage = ({ product }: { product: CatalogueProduct }) => {
  const { getParam, navigate, goBack } = useScreen<'UserAddProduct'>();
  const lineId = getParam('lineId');
  // Compared with `undefined` rather than tested for truth, so a line with the id 0 would count as
  // an existing one too. Editing offers the delete button; adding offers the cart button with its
  // count.
  const isEditing = lineId !== undefined;
  const page = useProductPage(product, lineId, goBack);
  // `limits.most` can be 0: with 10 pieces left and a carton of 24, floor(10 / 24) is 0. The
  // stepper's maximum is therefore raised to at least 1, to stay in line with its minimum. Saving
  // remains blocked, since one carton needs 24 pieces and that is more than 10.
  const { info, entry, limits } = page;
  // Empty texts are dropped, and the "about" heading disappears when none is left. The texts also
  // serve as keys in the list.
  const about = [page.texts.product_desc, page.texts.product_remark].filter(Boolean);
  // These labels are more than tab texts: `chooseUnit` receives the label of the tapped tab and
  // looks it up among the prices. A label that matches no price would give an empty unit with the
  // price 0, which can't be saved.
  const units = info.uom.map(({ label }) => label);
  // The result is -1 when the entry's unit isn't in the list, for example while it is "". The tabs
  // need a valid index, hence the `Math.max` below; the price stays blank as long as the unit is
  // empty.
  const chosen = info.uom.findIndex(({ value }) => value.product_uom === entry.unit);

  // An applied offer fixes unit and quantity, so the unit tabs rest and the stepper is disabled
  // until the offer is cleared. The note can still be changed, because it isn't part of an offer.
  return (
    <View style={styles.screen}>
      <ShopBar title={productText('item')} onBack={goBack}>
        {isEditing && <IconButton {...barButton} name="delete" color={shade.danger} onClick={page.remove} />}
        <IconButton
          {...barButton}
          name={page.isFavourite ? 'favorite' : 'favorite-border'}
          aria-label={page.isFavourite ? productText('no_favourite') : productText('favourite')}
          color={page.isFavourite ? shade.danger : shade.ink}
          onClick={page.toggleFavourite}
        />
        {!isEditing && (
          <Badge
            mainElement={
              <IconButton
                {...barButton}
                name="shopping-cart"
                aria-label={productText('cart')}
                onClick={() => navigate('UserCart')}
              />
            }
            badgeElement={<CountBadge count={page.cartCount} />}
            hidden={page.cartCount === 0}
          />
        )}
      </ShopBar>
      <AboveKeyboard>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <ProductMedia code={product.product_code} images={info.images} />
          <View style={styles.content}>
            <View>
              <PlainText style={styles.code}>{product.product_code}</PlainText>
              <PlainText style={styles.name}>{product.product_name}</PlainText>
            </View>
            <Offers
              offers={info.specialPrice}
              applied={entry.offer}
              clearText={productText('clear')}
              onApply={page.applyOffer}
              onClear={page.clearOffer}
            />
            <View style={[styles.ends, styles.wrapped]}>
              <StockTags product={product} />
              {units.length > 0 && (
                <Resting
                  isResting={entry.offer !== undefined}
                  style={[{ width: UNIT_WIDTH * units.length }, styles.units]}
                >
                  <SegmentedTabs
                    tabs={units}
                    currentTab={Math.max(chosen, 0)}
                    onTabPress={(place) => page.chooseUnit(units[place] ?? '')}
                    style={styles.tabs}
                  />
                </Resting>
              )}
            </View>
            <View style={styles.ends}>
              <View>
                <PlainText style={styles.price}>{entry.unit && withoutSign(entry.price)}</PlainText>
                <PlainText style={styles.quiet}>
                  {productText('units', { count: String(entry.unit && entry.rate) })}
                </PlainText>
              </View>
              <Stepper
                whole
                label={productText('quantity')}
                value={entry.quantity}
                min={1}
                max={Math.max(limits.most, 1)}
                limit={Number.POSITIVE_INFINITY}
                disabled={entry.offer !== undefined}
                onChange={(quantity) => page.change({ quantity })}
              />
            </View>
            {limits.isBeyond && (
              <PlainText role="alert" style={styles.beyond}>
                {productText('beyond', { left: limits.left })}
              </PlainText>
            )}
            <TextField
              multiline
              label={productText('note')}
              placeholder={productText('note_hint')}
              value={entry.note}
              onChangeText={(note) => page.change({ note })}
            />
            {about.length > 0 && (
              <View>
                <PlainText style={styles.heading}>{productText('about')}</PlainText>
                {about.map((text) => (
                  <PlainText key={text} style={styles.text}>
                    {`- ${text}`}
                  </PlainText>
                ))}
              </View>
            )}
            <PlainText style={styles.heading}>{productText('inquiry')}</PlainText>
            <ContactButtons content={inquiryText(product)} />
          </View>
        </ScrollView>
        <ScreenFooter style={styles.bottom}>
          <PlainText style={styles.total}>{`${productText('total')} ${withoutSign(page.total)}`}</PlainText>
          <Button
            icon="shopping-cart"
            text={isEditing ? productText('edit') : productText('add')}
            disabled={!limits.canSave}
            onPress={page.save}
          />
        </ScreenFooter>
      </AboveKeyboard>
    </View>
  );
};

/**
 * The width for each unit tab: three units ask for 216. `maxWidth` in `styles.units` keeps a long
 * row of tabs within its container.
 */
const UNIT_WIDTH = 72;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  page: { paddingBottom: space.xl },
  content: { gap: space.m, paddingHorizontal: space.m, paddingTop: space.m },
  code: { ...type.small, fontWeight: '700', color: shade.quiet },
  name: { ...type.title, color: shade.ink },
  units: { maxWidth: '100%' },
  tabs: { margin: 0 },
  ends: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.m },
  wrapped: { flexWrap: 'wrap', gap: space.s },
  price: { ...type.heading, color: shade.accent },
  quiet: { ...type.small, color: shade.quiet },
  beyond: { ...type.small, color: shade.danger },
  heading: { ...type.title, color: shade.ink },
  text: { ...type.body, color: shade.ink },
  bottom: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.m,
    padding: space.m,
    borderTopWidth: 1,
    borderTopColor: shade.line,
    backgroundColor: shade.paper,
  },
  total: { ...type.title, color: shade.ink, flexShrink: 1 },
});
