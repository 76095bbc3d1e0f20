import { useLayoutEffect, useRef } from 'react';
import type { FlatList } from 'react-native';
import { PREF_PRODUCT_GRID } from '@/foundation/constants/preferenceValues';
import { tileColumns } from '@/widgets/column';
import { DataList, type DataListProps } from '@/widgets/DataList';

interface FoundListProps<Row> extends DataListProps<Row> {
  viewType: string;
  /** Of the search that found the rows. */
  words: readonly string[];
}

/** What was found, as rows or as cards side by side. */
export const FoundList = <Row,>({ viewType, words, ...rest }: FoundListProps<Row>) => {
  const isGrid = viewType === PREF_PRODUCT_GRID;
  const list = useRef<FlatList<Row>>(null);
  // Another search begins at its first row; further rows of the same one don't.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each search brings its own words
  useLayoutEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [words]);
  return (
    <DataList
      // A list can't change its columns.
      key={viewType}
      ref={list}
      numColumns={isGrid ? tileColumns() : 1}
      maxToRenderPerBatch={isGrid ? 20 : undefined}
      onEndReachedThreshold={0.5}
      windowSize={5}
      emptyPicture="search"
      {...rest}
    />
  );
};
