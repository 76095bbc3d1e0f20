/*
 * Builds the screen for listing and searching products. ProductBrowser works out the document type
 * and mode, reads the settings for them and renders Browser once they exist. Browser gets the
 * document and the entries from its hooks and hands them to the header, the search field and the
 * list. Whether there is a document, and whether it is a saved order, decides where a tap leads.
 */
import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import type { SavedHeader } from '@/documents/records';
import {
  ADD_ORDER,
  ADD_PRODUCT_FROM_LIST,
  EDIT_ORDER,
  EDIT_ORDER_ADD_ITEM,
  EMPTY,
} from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn, runtime } from '@/foundation/state/flags';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { ProductInfoBox } from '@/products/info/ProductInfoBox';
import { NoPreviousItemBanner } from '@/products/search/CreditNoteBanners';
import { PicturePreview } from '@/products/search/PicturePreview';
import { SearchEntry } from '@/products/search/SearchEntry';
import { SearchHeader } from '@/products/search/SearchHeader';
import { otherLayout, type SearchSettings, searchSettings } from '@/products/search/searchSettings';
import { useProductPictures } from '@/products/search/useProductPictures';
import { whyNothingFound } from '@/products/search/whyNothingFound';
import { storePreference } from '@/storage/access/userPreferences';
import { companyDB } from '@/storage/files/companyDB';
import type { Product } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { ItemList } from './ItemList';
import type { Category } from './listEntries';
import { listText } from './listTexts';
import { useConnectionLoss } from './useConnectionLoss';
import { type ListOrigin, useDocumentAtHand } from './useDocumentAtHand';
import { useEntries } from './useEntries';

interface ProductBrowserProps extends ListOrigin {
  /**
   * Also stands for the category's name in the advice for an empty list.
   */
  title: string;
  /**
   * Shows only the products of this category. By default, shows all categories and the products without one.
   */
  category?: number;
}

/**
 * Separate from ProductBrowser because its hooks need loaded settings, and hooks can't be skipped
 * while those are still undefined.
 */
const Browser = ({
  title,
  settings,
  hasPrices,
  category,
  from,
  order,
}: ProductBrowserProps & { readonly settings: SearchSettings; readonly hasPrices: boolean }) => {
  const texts = useTexts();
  const { navigate } = useScreen();
  // Passed as an initializer, companyDB is called on the first render only, so the entries keep
  // the same store.
  const [db] = useState(companyDB);
  // The product whose info box is open; undefined while it is closed.
  const [shown, setShown] = useState<Product>();
  const isConnected = useIsConnected();
  const { document, lines, count, buyer } = useDocumentAtHand({ from, order });
  const { entries, words, hasFound, isOnline, typing, udfSearch, more } = useEntries(
    db,
    settings,
    isConnected,
  );
  const pictures = useProductPictures(isConnected);
  const field = useRef<TextInput>(null);
  const focus = () => {
    field.current?.focus();
    return undefined;
  };
  useOnFocus(focus);
  useConnectionLoss(isConnected, settings.asksOnline);

  // Only an order with an order_id counts as saved. With the id SO-1, taps lead to EditCart,
  // OrderProduct and AddToOrder; without an id, to Cart, CartProduct and AddProduct.
  const edited = order?.order_id ? (order as SavedHeader) : undefined;
  // Sets no state of its own: the layout on screen comes from the settings.
  const changeView = useLatest(() => storePreference('productLayout', otherLayout(settings.layout)));
  const openCart = useLatest(() => (edited ? navigate('EditCart') : navigate('Cart')));
  const openCategory = useLatest((category: Category) => {
    // Used only if there is a document. Otherwise the category opens on CategoryProduct.
    const inDocument = edited ? 'OrderProduct' : 'CartProduct';
    navigate(document ? inDocument : 'CategoryProduct', { category, from, order });
  });
  const enter = useLatest((product: Product) => {
    // Set before navigating, so the value is in place when the next screen opens. For a new
    // document this assigns undefined, which clears what an earlier edit left behind.
    runtime.EditOrderType = edited && EDIT_ORDER_ADD_ITEM;
    navigate(edited ? 'AddToOrder' : 'AddProduct', { product, order: edited, from: ADD_PRODUCT_FROM_LIST });
  });
  // Decides whether a tap opens the product's own page. If false, the rows get no onViewMore and
  // fall back to onClick, which opens the info box.
  const isEntered = document !== undefined && !isOn(flags.app_force_quick_search);

  const isSearch = words.length > 0;
  // Undefined in the list of all categories, where an empty list is explained only after a search.
  // Within a category it is explained before a search, too.
  const advice =
    category === undefined
      ? undefined
      : listText(isSearch ? 'not_in_category' : 'empty_category', { category: title });

  // An undefined returnable means no restriction. Only an empty array, a restriction that leaves
  // nothing to offer, shows the banner.
  const { returnable, customer } = settings;
  // The useLatest calls among the props are hooks as well, so no early return may come before this
  // one.
  return (
    <>
      <SearchHeader
        title={title}
        online={document && isOnline && isConnected}
        viewType={settings.layout}
        onPressViewChange={changeView}
        inCartCount={count}
        onCartClicked={document && openCart}
      />
      <SearchEntry
        ref={field}
        settings={settings}
        typing={typing}
        udfSearch={udfSearch}
        hasRows={hasFound}
        placeholder={texts.search_prod_cat}
      />
      {returnable?.length === 0 && <NoPreviousItemBanner />}
      <ItemList
        entries={entries}
        words={words}
        lines={lines}
        document={document}
        buyer={buyer}
        emptyText={texts.no_prod}
        emptyWhy={isSearch || advice ? whyNothingFound(settings, advice) : undefined}
        onMore={useLatest(more)}
        onCategory={openCategory}
        onClick={setShown}
        onViewMore={isEntered ? enter : undefined}
        onPreview={useLatest(pictures.open)}
        searchFields={settings.fields}
        highlightItem={settings.highlight}
        showImage
        hasPrices={hasPrices}
        warehouse={settings.warehouse}
        invWarehouse={settings.shownWarehouses}
        hasInternet={isConnected}
        showMinPriceAction={settings.minPrice}
        showStdPriceAction={settings.stdPrice}
        viewType={settings.layout}
        lang={texts}
      />
      <PicturePreview {...pictures} />
      {shown && (
        <ProductInfoBox
          productCode={shown.product_code}
          custCode={customer.cust_code}
          onClose={() => setShown(undefined)}
        />
      )}
    </>
  );
};

/** Lists and searches products. If a document is being entered, they can be added to it. */
export const ProductBrowser = (props: ProductBrowserProps) => {
  const { category, order } = props;
  // An empty doc_type also falls back to the current type, because of the || operator.
  const type = order?.doc_type || (currentDocumentType() ?? EMPTY);
  const mode = order?.order_id ? EDIT_ORDER : ADD_ORDER;
  // The settings are read again when the type, mode or category changes, so all three have to be
  // in the list.
  const settings = useStored((db) => searchSettings(db, type, mode, category), [type, mode, category]);
  // Prices are left out of the list if the rules for this document type restrict unit_price in
  // fast_add.
  const hasPrices = !rulesFor(type).restrictions('fast_add').includes('unit_price');
  return settings && <Browser {...props} settings={settings} hasPrices={hasPrices} />;
};
