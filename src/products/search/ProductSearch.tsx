/*
 * Connects the product search screen: settings are read once, a text search and a search by
 * user-defined fields write into one shared search state, and its results go to the list. Opening
 * a product, by a tap or because a submitted search found exactly one, leads to the screen that
 * adds it to the new or edited document. The layout, the options dialog and the picture preview
 * are handled here too, so the components below get only values and callbacks.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import type { SavedHeader } from '@/documents/records';
import { ADD_ORDER, ADD_PRODUCT, EDIT_ORDER, EDIT_ORDER_ADD_ITEM } from '@/foundation/constants/values';
import { onlyOne } from '@/foundation/helper/onlyOne';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { runtime } from '@/foundation/state/flags';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { storePreference } from '@/storage/access/userPreferences';
import { companyDB } from '@/storage/files/companyDB';
import type { Product } from '@/storage/schema/tables';
import { howToSearch } from '@/widgets/noMatch';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { NoPreviousItemBanner, WarningBanner } from './CreditNoteBanners';
import { PicturePreview } from './PicturePreview';
import { ProdSearchSetting } from './ProdSearchSetting';
import { ResultList } from './ResultList';
import { SearchEntry } from './SearchEntry';
import { SearchHeader } from './SearchHeader';
import { otherLayout, searchSettings } from './searchSettings';
import { useProductPictures } from './useProductPictures';
import { useSearch } from './useSearch';
import { useTextSearch } from './useTextSearch';
import { useUdfSearch } from './useUdfSearch';
import { whyNothingFound } from './whyNothingFound';

/**
 * Merges this screen's parameters into the navigation types, which lets getParam('order') return a
 * typed header. It has no effect at run time.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    ProductSearch: {
      /** The saved document being edited. */
      order?: SavedHeader;
    };
  }
}

/** Searches for products to add to a document. */
export const ProductSearch = () => {
  const texts = useTexts();
  const { navigate, getParam } = useScreen<'ProductSearch'>();
  const given = getParam('order');
  // A header without an id counts as no order. The settings and the target screen depend on this
  // value and not on the raw parameter, so both treat such a header as a new document.
  const order = given?.order_id ? given : undefined;
  // React calls companyDB as the initializer, once, so the same store is used until the screen
  // unmounts.
  const [db] = useState(companyDB);
  // Also read once: a preference that changes while the screen is mounted doesn't alter these
  // settings. An empty document type of the order falls back to the current type, and then to an
  // empty text.
  const [settings] = useState(() =>
    searchSettings(db, order?.doc_type || (currentDocumentType() ?? ''), order ? EDIT_ORDER : ADD_ORDER),
  );
  // The layout needs its own state because the user can switch it here, while settings keeps the
  // value it was loaded with.
  const [viewType, setViewType] = useState(settings.layout);
  const [showsOptions, setShowsOptions] = useState(false);
  const isConnected = useIsConnected();
  // Both kinds of search get this same object, so the list, the header and the empty text read one
  // set of results whichever of them ran.
  const search = useSearch();
  const textSearch = useTextSearch(db, settings, search, isConnected);
  const udfSearch = useUdfSearch(db, settings, search, isConnected);
  const pictures = useProductPictures(isConnected);
  const field = useRef<TextInput>(null);
  const navigation = useNavigation();
  useOnFocus(() => {
    field.current?.focus();
    return undefined;
  });

  // The next layout is computed once and used for both the state and the stored preference, so the
  // two can't differ.
  const changeView = useLatest(() => {
    const next = otherLayout(viewType);
    setViewType(next);
    storePreference('productLayout', next);
  });
  const open = useLatest((product: Product) => {
    textSearch.leave();
    // Set before navigating, so that a screen reading it on opening finds the value for this
    // product. Without an order it becomes undefined, which removes a value left by an earlier
    // edit.
    runtime.EditOrderType = order && EDIT_ORDER_ADD_ITEM;
    navigate(order ? 'AddToOrder' : 'AddProduct', { product, order, from: ADD_PRODUCT });
  });
  const submit = async () => {
    const only = onlyOne(await textSearch.submit());
    // An online search may take seconds, and the user may leave meanwhile.
    if (only && navigation.isFocused()) open(only);
  };
  // Keeps one function for all renders, so this prop doesn't make the memoized SearchHeader render
  // again.
  const showOptions = useCallback(() => setShowsOptions(true), []);

  const { options, setOption } = textSearch;
  // No list of returnable products means no banner. An empty list shows the notice only if a
  // customer is set, and a list of 3 shows the warning with the count 3.
  const { returnable, customer } = settings;
  const { rows, words } = search.results;
  // Judged by the words that belong to the results, not by the text in the input, so typing alone
  // doesn't claim that nothing was found.
  const hasSearched = words.length > 0;
  // The submit of this screen must follow the spread of textSearch, or the original would win and
  // a single result wouldn't open. A hook is called inside this JSX, so no early return may be put
  // before it.
  return (
    <>
      <SearchHeader
        title={texts.lumosearch}
        online={search.isOnline && isConnected}
        viewType={viewType}
        onPressViewChange={changeView}
        onOptionClicked={showOptions}
      />
      <SearchEntry
        ref={field}
        settings={settings}
        typing={{ ...textSearch, submit }}
        udfSearch={udfSearch}
        hasRows={rows.length > 0}
      />
      {returnable?.length === 0 && customer.cust_code !== '' && <NoPreviousItemBanner />}
      {returnable && returnable.length > 0 && <WarningBanner count={returnable.length} />}
      <ResultList
        results={search.results}
        isWaiting={search.isWaiting}
        emptyText={hasSearched ? texts.no_prod : texts.search_prod}
        emptyWhy={hasSearched ? whyNothingFound(settings) : howToSearch()}
        onMore={search.more}
        onClick={open}
        onPreview={useLatest(pictures.open)}
        searchFields={settings.fields}
        highlightItem={settings.highlight}
        showImage={options.showImage}
        warehouse={settings.warehouse}
        invWarehouse={settings.shownWarehouses}
        hasInternet={isConnected}
        showMinPriceAction={settings.minPrice}
        showStdPriceAction={settings.stdPrice}
        viewType={viewType}
        lang={texts}
      />
      <ProdSearchSetting
        willModalOpen={showsOptions}
        onBackClick={() => setShowsOptions(false)}
        saveSearchValue={options.saveSearch}
        onSaveSearchClick={(isOn) => setOption('saveSearch', isOn)}
        showImageValue={options.showImage}
        onShowImageClick={(isOn) => setOption('showImage', isOn)}
        enableDeepSearch={options.deepSearch}
        onDeepSearchChange={(isOn) => setOption('deepSearch', isOn)}
        enableRandomSearch={options.randomSearch}
        onRandomSearchChange={(isOn) => setOption('randomSearch', isOn)}
        lang={texts}
      />
      <PicturePreview {...pictures} />
    </>
  );
};
