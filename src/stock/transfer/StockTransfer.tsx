/*
 * Shows the lines of one stock transfer, either the salesperson's cart or a saved transfer, and
 * hosts the windows that change it. The route parameter and the active salesperson form one
 * `which` key, shared by the line query, the route and action hooks and the windows, so that they
 * work on the same transfer. A tap or a scan opens the item window, while products can also be
 * added from the search screen. While the outbox reports progress for the transfer, the header
 * icons are disabled and taps on lines are ignored.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KEY_STOCK_TRANSFER_ID } from '@/foundation/constants/keys';
import { FROM_STOCKTRANSFER } from '@/foundation/constants/values';
import type { IconName } from '@/foundation/iconNames';
import { flags, isOn } from '@/foundation/state/flags';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { useProgress } from '@/outbox/progress';
import { prefText } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import type { Product } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { WarehouseChoose } from '@/widgets/stock/WarehouseChoose';
import { shade } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { LocationBar } from './LocationBar';
import { OwnStockLoadModal } from './OwnStockLoadModal';
import { StockTransferItemModal } from './StockTransferItemModal';
import { TransferFooter } from './TransferFooter';
import { TransferLineRow } from './TransferLineRow';
import { TransferTemplates } from './TransferTemplates';
import { openLineOf, readTransferLines, type TransferLine, type WhichTransfer } from './transferData';
import { transferText } from './transferTexts';
import { useTransferActions } from './useTransferActions';
import { useTransferRoute } from './useTransferRoute';

declare module '@/navigation/params' {
  interface ScreenParams {
    StockTransfer: {
      /** The saved transfer to edit. Without it, a new one is entered. */
      st_id?: string;
    };
  }
}

/**
 * Holds either a line to edit or a product to enter, not both. `onClosed` is set only when a scan
 * opened the window.
 */
interface OpenedItem {
  readonly product?: Product;
  readonly line?: TransferLine;
  /** Lets the scanner behind the window resume. */
  readonly onClosed?: () => void;
}

/** Transfers goods between warehouses. */
export const StockTransfer = () => {
  const texts = useTexts();
  const { getParam, navigate } = useScreen<'StockTransfer'>();
  const st_id = getParam('st_id');
  // The presence of an id selects the mode, which decides the camera and search routes, the
  // templates icon and the buttons in the footer.
  const isSaved = st_id !== undefined;
  // Memoised because the line query depends on this object. A new object on each render would look
  // like a changed dependency each time.
  const which = useMemo<WhichTransfer>(() => ({ owner: activeSalesperson(), st_id }), [st_id]);
  const lines = useStored((db) => readTransferLines(db, which), [which]);
  // A cart has no id in the route, so its number comes from the owner's preference. That way
  // progress can be followed for the cart as well.
  const number = useStored((db) => st_id ?? prefText(db, which.owner, KEY_STOCK_TRANSFER_ID));
  // A hook has to run on every render, so a missing number is replaced instead of skipping the
  // call.
  const isBusy = useProgress('stockTransfer', number ?? '') !== undefined;
  const places = useTransferRoute(which);
  const actions = useTransferActions(which, places);
  const [opened, setOpened] = useState<OpenedItem>();
  const [hasTemplates, setHasTemplates] = useState(false);
  const openLine = useLatest((line: TransferLine) => !isBusy && setOpened({ line }));

  // Resolves the scanner's promise before the window goes away. Without this call the promise made
  // in `takeScanned` would stay pending. A window opened by a tap has no callback, hence the
  // optional call.
  const close = () => {
    opened?.onClosed?.();
    setOpened(undefined);
  };

  const takeScanned = useLatest((product: Product) => {
    // If a line is found for the scanned code, the window edits that line, otherwise it starts
    // from the product. The empty list stands in while the lines are not available.
    const line = openLineOf(lines ?? [], product.product_code);
    // `onClosed` is the promise's own resolve function, kept in state beside the item. The promise
    // therefore settles when the window closes, not when the code is taken.
    return new Promise<void>((onClosed) => setOpened({ ...(line ? { line } : { product }), onClosed }));
  });
  const scan = () =>
    navigate(isSaved ? 'EditCamera' : 'Camera', {
      toScanner: FROM_STOCKTRANSFER,
      onBarcodeRead: takeScanned,
    });

  const search = () => navigate(isSaved ? 'EditStockTransferItems' : 'StockTransferItems', { st_id });

  const headerIcon = (name: IconName, label: string, onPress: () => void) => (
    <HeaderIcon name={name} label={label} disabled={isBusy} onPress={onPress} />
  );
  useHeader({
    title: texts.stock_transfer,
    right: (
      <>
        {isOn(flags.app_barcode) && headerIcon('qr-code-scanner', transferText('scan'), scan)}
        {!isSaved && headerIcon('assignment', transferText('templates'), () => setHasTemplates(true))}
        {headerIcon('add', transferText('add'), search)}
      </>
    ),
  });

  // `side` names the end of the route being chosen. It opens the warehouse window and also picks
  // which of the two places is marked as selected.
  const { route, side } = places;
  return (
    <View style={styles.screen}>
      <LocationBar places={route} onFrom={places.openFrom} onTo={places.openTo} />
      <View style={styles.list}>
        <DataList
          rows={lines}
          keyOf={({ random_id }) => random_id}
          renderRow={(line) => <TransferLineRow line={line} onPress={openLine} />}
          emptyPicture="empty"
          emptyText={transferText('empty')}
          emptyAction={{ text: transferText('add'), onPress: search }}
        />
      </View>
      <TransferFooter actions={actions} isSaved={isSaved} isBusy={isBusy} disabled={!lines?.length} />
      <WarehouseChoose
        open={side !== undefined}
        warehouseList={places.choices}
        selected={side ? route[side] : ''}
        onChange={places.choose}
        onReset={places.reset}
        onClose={places.closeChoice}
      />
      {opened && (
        <StockTransferItemModal
          product={opened.product}
          line={opened.line}
          which={which}
          places={route}
          onClose={close}
        />
      )}
      {places.ownStock && (
        <OwnStockLoadModal
          which={which}
          stock={places.ownStock}
          places={route}
          onClose={places.closeOwnStock}
        />
      )}
      {hasTemplates && (
        <TransferTemplates
          which={which}
          mode={{ fromWh: route.from, toWh: route.to }}
          onClose={() => setHasTemplates(false)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  list: { flex: 1 },
});
