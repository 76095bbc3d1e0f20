/*
 * Shows a warehouse's stock in a window, one row per product and unit, with the available quantity
 * filled in. Changes are kept as text in `typed` until saving, when every row becomes a line of
 * the transfer, whether it was touched or not. The list gets `typed` as extra data because the
 * rows themselves don't change while the user types.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { stripHTML } from '@/foundation/helper/html';
import { companyDB } from '@/storage/files/companyDB';
import { DataList } from '@/widgets/DataList';
import { BarButton } from '@/widgets/ModalTopBar';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space, type } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import type { StockEntry } from './ownStock';
import { addLines, type Places, type WhichTransfer } from './transferData';
import { transferText } from './transferTexts';
import { UnitQuantity } from './UnitQuantity';

interface OwnStockLoadModalProps {
  which: WhichTransfer;
  stock: readonly StockEntry[];
  places: Places;
  onClose: () => void;
}

interface StockRowProps {
  entry: StockEntry;
  value: string;
  onChange: (entry: StockEntry, value: string) => void;
}

/**
 * Identifies a row in the list and its text in `typed`. The line break keeps code and unit apart:
 * without it, A1 with 0X and A10 with X would share a key.
 */
const keyOf = ({ product, unit }: StockEntry): string => `${product.product_code}\n${unit}`;

/**
 * memo skips a row while its entry, value and onChange stay the same, so typing in one row needn't
 * draw the others again. A handler made anew on every render would undo that.
 */
const StockRow = memo(({ entry, value, onChange }: StockRowProps) => {
  const { product, unit, available } = entry;
  const description = stripHTML(product.product_desc);
  return (
    <View style={styles.row}>
      <PlainText style={styles.code}>{product.product_code}</PlainText>
      <PlainText style={styles.name}>{product.product_name}</PlainText>
      {description !== '' && (
        <PlainText numberOfLines={2} style={styles.description}>
          {description}
        </PlainText>
      )}
      <UnitQuantity
        unit={unit}
        available={available}
        value={value}
        onChange={(changed) => onChange(entry, changed)}
      />
    </View>
  );
});

/** Adds a warehouse's whole stock to the transfer, with the quantities that the user changed. */
export const OwnStockLoadModal = ({ which, stock, places, onClose }: OwnStockLoadModalProps) => {
  const texts = useTexts();
  // Holds just the rows that were edited, by the key from keyOf.
  const [typed, setTyped] = useState<Readonly<Record<string, string>>>({});
  // The fallback applies to a missing text and not to an empty one. A cleared field therefore
  // stays empty instead of jumping back to the available quantity.
  const textOf = (entry: StockEntry): string => typed[keyOf(entry)] ?? String(entry.available);
  // Builds on the previous state, so changes to two rows in quick succession are both kept.
  const change = useLatest((entry: StockEntry, value: string) =>
    setTyped((before) => ({ ...before, [keyOf(entry)]: value })),
  );
  // With 12 available, an untouched row gives 12, and one changed to 5 gives 5. A cleared row
  // gives 0, since Number('') is 0. The window closes after the lines were added, so an error
  // thrown there leaves it open with the typed values.
  const save = () => {
    addLines(
      companyDB(),
      which,
      stock.map((entry) => ({
        product_code: entry.product.product_code,
        product_name: entry.product.product_name,
        from_location: places.from,
        to_location: places.to,
        quantity: Number(textOf(entry)),
        unit_uom: entry.unit,
        unit_price: entry.price,
      })),
    );
    onClose();
  };
  return (
    <ScreenModal
      open
      title={transferText('load_own')}
      onClose={onClose}
      actions={<BarButton text={texts.save} onPress={save} />}
    >
      <DataList
        rows={stock}
        keyOf={keyOf}
        extraData={typed}
        renderRow={(entry) => <StockRow entry={entry} value={textOf(entry)} onChange={change} />}
      />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: space.m,
    paddingTop: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  code: { ...type.small, color: shade.accent },
  name: { ...type.body, color: shade.ink },
  description: { ...type.small, color: shade.quiet },
});
