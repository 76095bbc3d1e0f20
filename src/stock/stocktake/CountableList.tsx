import { useMemo, useState } from 'react';
import { useIsConnected } from '@/navigation/useIsConnected';
import type { Product } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { DataList, type DataListProps } from '@/widgets/DataList';
import { ListRow } from '@/widgets/ListRow';
import { useLatest } from '@/widgets/useLatest';
import { readUnits, unitsIn } from './countedUnits';
import { countText } from './countTexts';
import { DetailsItemRowStockTake } from './DetailsItemRowStockTake';
import { StockTakeUomPopup } from './StockTakeUomPopup';

/** A product, or the code of one that is not on this phone. */
export interface Countable {
  readonly code: string;
  readonly product?: Product;
}

interface CountableListProps extends Omit<DataListProps<Countable>, 'keyOf' | 'renderRow'> {
  custCode: string;
  onProduct: (product_code: string) => void;
}

/** Products with what is counted of them; each unit is counted with one tap. */
export const CountableList = ({ rows, custCode, onProduct, ...list }: CountableListProps) => {
  const isOnline = useIsConnected();
  const codes = useMemo(() => rows?.map(({ code }) => code) ?? [], [rows]);
  const units = useStored((db) => readUnits(db, codes), [codes]);
  const unitsOf = useMemo(() => unitsIn(units), [units]);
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
        renderRow={({ code, product }) =>
          product ? (
            <DetailsItemRowStockTake
              item={product}
              units={unitsOf(code)}
              isOnline={isOnline}
              highlight={counted?.product.product_code === code}
              onPress={open}
              onUOM={count}
            />
          ) : (
            <ListRow title={code} subtitle={countText('not_available')} start="block" />
          )
        }
      />
      <StockTakeUomPopup counted={counted} custCode={custCode} onDone={() => setCounted(undefined)} />
    </>
  );
};
