/*
 * Shows a bottom sheet for a code that matches several goods, each row with its own stepper. A row
 * turns each new stepper value into a difference and offers it to the caller, and its number
 * changes only if the caller accepts. The sheet itself stores nothing in the document.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { withCount } from '@/foundation/texts/withCount';
import { BottomSheet } from '@/widgets/BottomSheet';
import { DataList } from '@/widgets/DataList';
import { Stepper } from '@/widgets/Stepper';
import { shade } from '@/widgets/theme';
import { ScannedRow } from './ScannedRow';
import { codeOf, type Goods, nameOf } from './scannedGoods';
import { scannerTexts } from './scannerTexts';

interface ItemListToChooseProps {
  listOfItems: readonly Goods[];
  /** Adds or removes a quantity. Returns whether the document accepts it. */
  onPress: (goods: Goods, difference: number) => boolean;
  onDismiss: () => void;
}

/**
 * The count starts at 0 and covers what was added through this row, not what the document already
 * holds.
 */
const CountedRow = ({ goods, onPress }: { goods: Goods } & Pick<ItemListToChooseProps, 'onPress'>) => {
  const [quantity, setQuantity] = useState(0);
  // Passes on the change rather than the total: going from 3 to 5 sends 2, and going back to 4
  // sends -1. After a refusal the old number stays, so the next difference is still right.
  const change = (next: number) => {
    if (onPress(goods, next - quantity)) setQuantity(next);
  };
  return (
    <ScannedRow goods={goods}>
      <Stepper label={nameOf(goods)} value={quantity} min={1} onChange={change} />
    </ScannedRow>
  );
};

const Line = () => <View style={styles.line} />;

/** Lists all products that match a code, with buttons to add them. Ignores taps outside. */
export const ItemListToChoose = ({ listOfItems, onPress, onDismiss }: ItemListToChooseProps) => {
  const { height } = useWindowDimensions();
  const title = withCount(inCurrentLanguage(scannerTexts).items_found, 'count', listOfItems.length);
  return (
    <BottomSheet open title={title} staysOpen onClose={onDismiss}>
      <DataList
        rows={listOfItems}
        keyOf={codeOf}
        renderRow={(goods) => <CountedRow goods={goods} onPress={onPress} />}
        ItemSeparatorComponent={Line}
        style={{ height: (height * 2) / 3 }}
      />
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  line: { height: StyleSheet.hairlineWidth, backgroundColor: shade.line },
});
