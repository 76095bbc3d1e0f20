/*
 * Shows a product in a modal above the screen that opened it, with pages for its details, counting
 * and, where flags allow, its histories. The outer component owns the record of unsaved counts and
 * hands it to the panel, where the counting form gets it, so that closing the modal can take the
 * same record into account. The panel reads the product from the store again when the product code
 * or the connection changes. One list of allowed tabs drives both the tab bar and the pages.
 */
import { Fragment, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NO } from '@/foundation/constants/values';
import { unqArr } from '@/foundation/helper/records';
import { flags, isOn } from '@/foundation/state/flags';
import { useIsConnected } from '@/navigation/useIsConnected';
import { ProductPictures } from '@/products/info/ProductPictures';
import { ProductSheet } from '@/products/info/ProductSheet';
import { readProductInfo } from '@/storage/readers/productPages';
import type { CompanyStore } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { EmptyState } from '@/widgets/EmptyState';
import { Pages } from '@/widgets/Pages';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { AddStkTake } from './AddStkTake';
import { PriceHistory, StockTakeHistory } from './ItemHistories';
import { ItemMedia } from './ItemMedia';
import { type UnsavedCounts, useUnsavedCounts } from './useUnsavedCounts';

type ProductInfoTab = 'info' | 'stock_take' | 'stocktake_history' | 'history';

/** Each tab is named by its text key. */
const tabsAllowed = (): readonly ProductInfoTab[] => [
  'info',
  'stock_take',
  ...(isOn(flags.app_stktake_history) ? (['stocktake_history'] as const) : []),
  ...(String(flags.app_price_history) === NO ? [] : (['history'] as const)),
];

/** Includes the stock in all warehouses, by unit. */
const readPanel = (db: CompanyStore, productCode: string, isConnected: boolean) => {
  const info = readProductInfo(db, productCode, isConnected);
  // A product without a stored row or without warehouse stock gets an empty list here, so missing
  // stock alone doesn't hide its details.
  const stock = db.get('product_table', productCode)?.wh_stock ?? [];
  const active = stock.filter(({ active_status }) => active_status === 1);
  // Without info the result stays empty, and the panel shows "no record" on the info tab. The
  // other tabs still work, as they need only the codes.
  return info && { ...info, wh_stock: unqArr(active, 'uniqueCode') };
};

interface ProductPanelProps {
  productCode: string;
  custCode: string;
  unsaved: UnsavedCounts;
}

/** A product's details, with the tab for counting first. */
const ProductPanel = ({ productCode, custCode, unsaved }: ProductPanelProps) => {
  const texts = useTexts();
  const isConnected = useIsConnected();
  const info = useStored((db) => readPanel(db, productCode, isConnected), [productCode, isConnected]);
  // Passed as a function, so React calls it once, when the panel mounts. Positions stay the same
  // afterwards, even if a flag changes while the panel is open.
  const [tabs] = useState(tabsAllowed);
  // This tab is in the list whatever the flags say, so its position is always found.
  const [tab, setTab] = useState<ProductInfoTab>('stock_take');
  // Has an entry for each possible tab, but only those in `tabs` are rendered below.
  const pages: Readonly<Record<ProductInfoTab, ReactNode>> = {
    info: info ? (
      <ProductSheet
        info={info}
        titles={{ prices: texts.price_tag, stock: texts.wh_stock }}
        pictures={
          <ItemMedia productCode={productCode}>
            <ProductPictures images={info.images} />
          </ItemMedia>
        }
      />
    ) : (
      <EmptyState text={texts.no_record} />
    ),
    stock_take: <AddStkTake productCode={productCode} custCode={custCode} unsaved={unsaved} />,
    stocktake_history: <StockTakeHistory productCode={productCode} custCode={custCode} />,
    history: <PriceHistory productCode={productCode} />,
  };
  // The tab bar and the pages share positions in `tabs`, not fixed numbers: without the stock take
  // history, the price history moves from 3 to 2.
  return (
    <View style={styles.panel}>
      <SegmentedTabs
        tabs={tabs.map((name) => texts[name])}
        currentTab={tabs.indexOf(tab)}
        onTabPress={(place) => setTab(tabs[place] ?? 'info')}
      />
      <Pages page={tabs.indexOf(tab)}>
        {tabs.map((name) => (
          <Fragment key={name}>{pages[name]}</Fragment>
        ))}
      </Pages>
    </View>
  );
};

interface StockTakeProductInfoProps extends Omit<ProductPanelProps, 'unsaved'> {
  onDismiss: () => void;
}

export const StockTakeProductInfo = ({ onDismiss, ...product }: StockTakeProductInfoProps) => {
  // Kept outside the keyed panel, so that the modal's close button and the counting form work with
  // the same object.
  const { unsaved, askToClose } = useUnsavedCounts(onDismiss);
  // The key mounts a new panel for another product, which brings it back to the counting tab.
  return (
    <ScreenModal open ignoresBack title={useTexts().prod_info} onClose={askToClose}>
      <ProductPanel key={product.productCode} {...product} unsaved={unsaved} />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({ panel: { flex: 1, backgroundColor: shade.paper } });
