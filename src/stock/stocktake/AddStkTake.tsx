/*
 * Shows the cards on which a product's stock is counted, one for each of its units or a single one
 * for a given unit. One store read brings the product, its units and the entries counted so far.
 * Each card receives its own stored entry, while the unsaved counts come from the caller and are
 * shared by all cards.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { countingNow } from '@/fieldwork/counting';
import { lineOf } from '@/fieldwork/shelfEntries';
import { unitPrices } from '@/storage/readers/priceRows';
import type { CompanyStore } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { EmptyState } from '@/widgets/EmptyState';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { StockTakeUomCard } from './StockTakeUomCard';
import type { UnsavedCounts } from './useUnsavedCounts';

interface AddStkTakeProps {
  productCode: string;
  /** Limits counting to this unit. Otherwise each unit has a card. */
  unit?: string;
  custCode: string;
  unsaved: UnsavedCounts;
  /** Called after saving, deleting and cancelling. */
  onDone?: () => void;
  /**
   * Applies to the first card only, since just one field can hold the focus.
   */
  autoFocus?: boolean;
  showCancel?: boolean;
  minimalView?: boolean;
}

const readProduct = (db: CompanyStore, productCode: string) => {
  // A product not counted yet has no line, so the list is empty and each card starts without a
  // stored entry. Units are taken from the price rows, and one without a name becomes "".
  const entries = lineOf(db, countingNow(db), productCode)?.uom_list ?? [];
  return {
    product: db.get('product_table', productCode),
    units: unitPrices(db, productCode).map(({ product_uom }) => product_uom ?? ''),
    /** By unit, because saving an entry changes the order of the rows, but the cards must not move. */
    entries: Object.fromEntries(entries.map((entry) => [entry.unit_uom, entry])),
  };
};

/** Counts a product in each of its units. */
export const AddStkTake = ({
  productCode,
  unit: only,
  custCode,
  unsaved,
  onDone,
  autoFocus = false,
  showCancel = false,
  minimalView = false,
}: AddStkTakeProps) => {
  const { no_record: noRecord } = useTexts();
  const read = useStored((db) => readProduct(db, productCode), [productCode]);
  // Must stay below both hooks, because React needs the same hooks to run on each render.
  if (!read?.product) return <EmptyState text={noRecord} />;
  const { product, entries } = read;
  // Checked against undefined because "" is a possible unit. A given unit gets its card even if no
  // price row has it.
  const units = only === undefined ? read.units : [only];
  // The key of a card joins product and unit, so another product mounts new cards instead of
  // inheriting the state of the old ones.
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="interactive"
      style={styles.form}
      contentContainerStyle={styles.cards}
    >
      {units.map((unit, place) => (
        <StockTakeUomCard
          key={`${productCode} ${unit}`}
          product={product}
          unit={unit}
          custCode={custCode}
          unsaved={unsaved}
          stored={entries[unit]}
          minimalView={minimalView}
          autoFocus={autoFocus && place === 0}
          showCancel={showCancel}
          onDone={onDone}
        />
      ))}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  form: { flexGrow: 1, flexShrink: 1, backgroundColor: shade.ground },
  cards: { gap: space.s, padding: space.s },
});
