import { PREF_PRODUCT_GRID } from '@/foundation/constants/preferenceValues';
import { tileColumns } from '@/widgets/column';
import { DataList, type DataListProps } from '@/widgets/DataList';
import { useSearchTop } from '@/widgets/useSearchTop';

interface FoundListProps<Row> extends DataListProps<Row> {
  viewType: string;
  /** Of the search that found the rows. */
  words: readonly string[];
}

/** What was found, as rows or as cards side by side. */
export const FoundList = <Row,>({ viewType, words, ...rest }: FoundListProps<Row>) => {
  const isGrid = viewType === PREF_PRODUCT_GRID;
  const searchTop = useSearchTop<Row>(words);
  return (
    <DataList
      // A list can't change its columns.
      key={viewType}
      {...searchTop}
      numColumns={isGrid ? tileColumns() : 1}
      maxToRenderPerBatch={isGrid ? 20 : undefined}
      onEndReachedThreshold={0.5}
      windowSize={5}
      emptyPicture="search"
      {...rest}
    />
  );
};
