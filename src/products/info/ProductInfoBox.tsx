/*
 * Assembles the product page: tabs for the allowed views, the view that is selected, and either a
 * modal frame or a round back button. Product data is read from storage at once, but the sales
 * history is requested only when its tab is first opened. That history lives in the panel, above
 * the tabs, so switching views keeps it. ProductInfoBox keys the panel by product code, which
 * discards the view and the history when another product is given.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { flags, isOn } from '@/foundation/state/flags';
import { useIsConnected } from '@/navigation/useIsConnected';
import { v3api_getPriceHistory } from '@/server/rest/v3api_get';
import { readProductInfo } from '@/storage/readers/productPages';
import { useStored } from '@/storage/useStored';
import { EmptyState } from '@/widgets/EmptyState';
import { IconButton } from '@/widgets/IconButton';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { raised, shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { ArchiveButton } from './ArchiveButton';
import { PurchasesOfProduct, SalesOfProduct, StockTakesOfProduct } from './ProductHistories';
import { ProductSheet } from './ProductSheet';
import { useSalesHistory } from './useSalesHistory';

interface ProductInfoBoxProps {
  productCode: string;
  /** Limits the stock takes to this customer. */
  custCode?: string;
  onClose: () => void;
  /** For use inside a page, with a round back button. Otherwise it covers the screen. */
  hideHeader?: boolean;
}

/**
 * Each name serves as a key into the texts for its tab label, so a new view needs a text of the
 * same name.
 */
type InfoView = 'prod_info' | 'price_history' | 'po_history' | 'stock_take';

/** Views that the company allows, named by their text keys. */
const viewsAllowed = (): readonly InfoView[] => [
  'prod_info',
  ...(isOn(flags.app_price_history ?? '1') ? (['price_history'] as const) : []),
  ...(isOn(flags.cost_price) ? (['po_history'] as const) : []),
  ...(isOn(flags.app_stktake_history) ? (['stock_take'] as const) : []),
];

/** Page size of the back office. */
const SALES_A_PAGE = 100;

const ProductPanel = ({ productCode, custCode = '', onClose, hideHeader = false }: ProductInfoBoxProps) => {
  const texts = useTexts();
  const isConnected = useIsConnected();
  const info = useStored((db) => readProductInfo(db, productCode, isConnected), [productCode, isConnected]);
  // Computed once on mount, so a flag that changes while the panel is open cannot shift the tab
  // positions that views.indexOf and views[place] rely on.
  const [views] = useState(viewsAllowed);
  const [view, setView] = useState<InfoView>('prod_info');
  // The second function gives the next offset from the current one, by page size and not by the
  // number of rows received: 100 is followed by 200.
  const history = useSalesHistory(
    (offset) => v3api_getPriceHistory(productCode, undefined, offset),
    (offset) => offset + SALES_A_PAGE,
  );

  // The default covers a tab position without a view, since views[place] is then undefined.
  const turnTo = (next: InfoView = 'prod_info') => {
    setView(next);
    // Sales already held are not requested again on return to the tab. After an empty or
    // unanswered request, opening the tab asks once more.
    if (next === 'price_history' && !history.sales?.length) history.load();
  };

  const page = (
    <View style={styles.page}>
      {views.length > 1 && (
        <SegmentedTabs
          tabs={views.map((name) => texts[name])}
          currentTab={views.indexOf(view)}
          onTabPress={(place) => turnTo(views[place])}
        />
      )}
      {view === 'prod_info' && (info ? <ProductSheet info={info} /> : <EmptyState text={texts.no_record} />)}
      {view === 'price_history' && <SalesOfProduct history={history} />}
      {view === 'po_history' && <PurchasesOfProduct productCode={productCode} />}
      {view === 'stock_take' && <StockTakesOfProduct productCode={productCode} custCode={custCode} />}
      {hideHeader && (
        <IconButton name="chevron-left" size={30} width={50} onClick={onClose} style={styles.back} />
      )}
    </View>
  );
  // A page embedded this way has no title bar, so it has no archive button either.
  if (hideHeader) return page;
  // The button calls the same load as the tab does, here to fetch older sales on top of those
  // held.
  const archive = view === 'price_history' && (
    <ArchiveButton isBusy={history.state === 'asking'} onPress={history.load} />
  );
  return (
    <ScreenModal open title={texts.prod_info} onClose={onClose} actions={archive}>
      {page}
    </ScreenModal>
  );
};

/** Details and histories of one product. Mount it only while it is open; it reloads for each product. */
export const ProductInfoBox = (props: ProductInfoBoxProps) => (
  <ProductPanel key={props.productCode} {...props} />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  back: {
    position: 'absolute',
    right: space.s,
    bottom: space.s,
    borderRadius: 25,
    backgroundColor: shade.paper,
    ...raised,
  },
});
