import { useRef } from 'react';
import { ActivityIndicator, RefreshControl, StyleSheet, View } from 'react-native';
import { tileColumns } from '@/widgets/column';
import { DataList, type DataListProps } from '@/widgets/DataList';
import { shade } from '@/widgets/theme';

interface PagedListProps<Row> extends DataListProps<Row> {
  isGrid?: boolean;
  isRefreshing?: boolean;
  /** Called at the end of the list, and when it is pulled down. */
  onMore: () => void;
}

/**
 * A list that loads more when the user scrolls to its end. A list that fits the screen doesn't load more by
 * itself.
 */
export const PagedList = <Row,>({
  isGrid = false,
  isRefreshing = false,
  onMore,
  ...list
}: PagedListProps<Row>) => {
  const hasScrolled = useRef(false);
  return (
    <DataList
      numColumns={isGrid ? tileColumns() : 1}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={onMore} />}
      onScroll={() => {
        hasScrolled.current = true;
      }}
      scrollEventThrottle={150}
      onEndReachedThreshold={0.5}
      onEndReached={() => {
        if (!hasScrolled.current) return;
        hasScrolled.current = false;
        onMore();
      }}
      // The next page loads when the user is at the end, so progress is shown there.
      ListFooterComponent={
        <View style={styles.foot}>{isRefreshing && <ActivityIndicator color={shade.quiet} />}</View>
      }
      {...list}
    />
  );
};

const styles = StyleSheet.create({ foot: { height: 80, justifyContent: 'center' } });
