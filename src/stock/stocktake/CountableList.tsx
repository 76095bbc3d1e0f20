/*
 * Lists countable products with their units and counts a tapped unit in a popup. The codes of the
 * rows drive a stored query, and `unitsIn` turns its result into a lookup that each row uses. A
 * tap on a unit fills `counted`, which highlights the row and feeds the popup until it is done. A
 * tap on a product goes to the caller instead.
 */
import { useMemo, useState } from 'react';
import { useIsConnected } from '@/navigation/useIsConnected';
import type { Product } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { DataList, type DataListProps } from '@/widgets/DataList';
import { useLatest } from '@/widgets/useLatest';
import { readUnits, unitsIn } from './countedUnits';
import { type Countable, DetailsItemRowStockTake } from './DetailsItemRowStockTake';
import { StockTakeUomPopup } from './StockTakeUomPopup';

/**
 * `keyOf` and `renderRow` are set here. The other list props are spread after the two batch sizes,
 * so a caller can override those.
 */
interface CountableListProps extends Omit<DataListProps<Countable>, 'keyOf' | 'renderRow'> {
  custCode: string;
  onProduct: (product_code: string) => void;
}

/** Products with their counts. A tap on a unit counts it. */
export const CountableList = ({ rows, custCode, onProduct, ...list }: CountableListProps) => {
  const isOnline = useIsConnected();
  // Rows that are still undefined give no codes. The memo keeps the array the same until `rows`
  // changes, since the query below depends on it.
  const codes = useMemo(() => rows?.map(({ code }) => code) ?? [], [rows]);
  const units = useStored((db) => readUnits(db, codes), [codes]);
  const unitsOf = useMemo(() => unitsIn(units), [units]);
  // Undefined while no unit is being counted.
  const [counted, setCounted] = useState<{ product: Product; unit: string }>();
  const open = useLatest(({ product_code }: Product) => onProduct(product_code));
  const count = useLatest((product: Product, unit: string) => setCounted({ product, unit }));
  return (
    <>
      <DataList
        initialNumToRender={20}
        maxToRenderPerBatch={20}
        {...list}
        rows={rows}
        keyOf={({ code }) => code}
        renderRow={(line) => (
          <DetailsItemRowStockTake
            line={line}
            units={unitsOf(line.code)}
            isOnline={isOnline}
            highlight={counted?.product.product_code === line.code}
            onPress={open}
            onUOM={count}
          />
        )}
      />
      <StockTakeUomPopup counted={counted} custCode={custCode} onDone={() => setCounted(undefined)} />
    </>
  );
};
