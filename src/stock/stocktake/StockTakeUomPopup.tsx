/*
 * Opens the counting form for one unit in a bottom sheet, in its short version and with the cursor
 * set. The parent controls it through `counted`, and should clear that value in `onDone`, because
 * the popup has no open state of its own.
 */
import { StyleSheet, View } from 'react-native';
import type { Product } from '@/storage/schema/tables';
import { BottomSheet } from '@/widgets/BottomSheet';
import { shade } from '@/widgets/theme';
import { AddStkTake } from './AddStkTake';
import { useUnsavedCounts } from './useUnsavedCounts';

interface StockTakeUomPopupProps {
  /** `undefined` closes the popup. */
  counted: { readonly product: Product; readonly unit: string } | undefined;
  custCode: string;
  onDone: () => void;
}

/** Counts one unit of a product without leaving the list. */
export const StockTakeUomPopup = ({ counted, custCode, onDone }: StockTakeUomPopupProps) => {
  // `onDone` is reached in two ways: directly from the form, or through `askToClose` when the
  // sheet itself is closed.
  const { unsaved, askToClose } = useUnsavedCounts(onDone);
  // Without `counted` the form is unmounted, so the next unit starts with a new one.
  return (
    <BottomSheet
      open={counted !== undefined}
      onClose={askToClose}
      title={counted?.product.product_name ?? ''}
    >
      {counted && (
        <View style={styles.sheet}>
          <AddStkTake
            productCode={counted.product.product_code}
            unit={counted.unit}
            custCode={custCode}
            unsaved={unsaved}
            onDone={onDone}
            autoFocus
            showCancel
            minimalView
          />
        </View>
      )}
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, backgroundColor: shade.ground },
});
