import { PREF_PRODUCT_GRID } from '@/foundation/constants/preferenceValues';
import { tileColumns } from '@/widgets/column';
import { DataList, type DataListProps } from '@/widgets/DataList';
import { useSearchTop } from '@/widgets/useSearchTop';

interface FoundListProps<Row> extends DataListProps<Row> {
  viewType: string;
  /** The words of the search that found these rows. */
  words: readonly string[];
}

/** Search results as rows or as a grid of cards. */
export const FoundList = <Row,>({ viewType, words, ...rest }: FoundListProps<Row>) => {
  const searchTop = useSearchTop<Row>(words);
  return (
    <DataList
      numColumns={viewType === PREF_PRODUCT_GRID ? tileColumns() : 1}
      onEndReachedThreshold={0.5}
      {...searchTop}
      emptyPicture="search"
      {...rest}
    />
  );
};
