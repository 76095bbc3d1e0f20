import { memo, type ReactElement, type Ref, useMemo } from 'react';
import { ActivityIndicator, FlatList, type FlatListProps, StyleSheet, View } from 'react-native';
import { EmptyState } from './EmptyState';
import { ErrorBoundary } from './ErrorBoundary';
import { errorTexts } from './errorTexts';
import { ListRow } from './ListRow';
import { PlainText } from './PlainText';
import type { pictures } from './pictures/appPictures';
import { shade, space, type } from './theme';
import { useTexts } from './useTexts';

export interface DataListProps<Row>
  extends Omit<FlatListProps<Row>, 'data' | 'renderItem' | 'keyExtractor' | 'ListEmptyComponent'> {
  /** To scroll it. */
  ref?: Ref<FlatList<Row>>;
  /** Nothing while they load. */
  rows: readonly Row[] | undefined;
  /** Stands below the spinner while they load. */
  loadingText?: string;
  keyOf: (row: Row, index: number) => string;
  renderRow: (row: Row, index: number) => ReactElement;
  emptyText?: string;
  /** What belongs here, or how it comes here. */
  emptyWhy?: string;
  emptyPicture?: keyof typeof pictures;
  /** The next step of who finds it empty. */
  emptyAction?: { text: string; onPress: () => unknown };
  /** What went wrong, shown in place of the rows. */
  error?: string;
  onRetry?: () => unknown;
}

interface RowProps<Row> extends Pick<DataListProps<Row>, 'renderRow'> {
  row: Row;
  index: number;
}

const Rendered = <Row,>({ row, index, renderRow }: RowProps<Row>) => renderRow(row, index);

const Guarded = <Row,>(props: RowProps<Row>) => (
  <ErrorBoundary
    what="a row of a list"
    data={props.row}
    fallback={() => <ListRow start="error-outline" title={errorTexts().row} />}
  >
    <Rendered {...props} />
  </ErrorBoundary>
);

/** A row that can't be drawn never takes the list away. It is drawn again for another row or `renderRow`. */
const GuardedRow = memo(Guarded) as typeof Guarded;

/** The office may give one code to two records; rows with one key would be taken for each other. */
const distinctKeys = <Row,>(
  rows: readonly Row[] | undefined,
  keyOf: DataListProps<Row>['keyOf'],
): readonly string[] => {
  const times = new Map<string, number>();
  return (rows ?? []).map((row, place) => {
    const key = keyOf(row, place);
    const before = times.get(key) ?? 0;
    times.set(key, before + 1);
    return before === 0 ? key : `${key} (${before})`;
  });
};

/** A list of any length, with something to show while it loads, when it is empty and when loading failed. */
export const DataList = <Row,>({
  rows,
  loadingText,
  keyOf,
  renderRow,
  emptyText,
  emptyWhy,
  emptyPicture,
  emptyAction,
  error,
  onRetry,
  ...others
}: DataListProps<Row>) => {
  const texts = useTexts();
  const keys = useMemo(() => distinctKeys(rows, keyOf), [rows, keyOf]);
  const state = error ? (
    <EmptyState
      icon="error-outline"
      text={error}
      action={onRetry && { text: texts.retry, onPress: onRetry }}
    />
  ) : (
    !rows && (
      <View style={styles.loading}>
        <ActivityIndicator size="large" color={shade.accent} />
        {loadingText && <PlainText style={styles.loadingText}>{loadingText}</PlainText>}
      </View>
    )
  );
  // What is entered above the rows stays, whatever becomes of them.
  if (state && !others.ListHeaderComponent) return state;
  return (
    <FlatList
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      {...others}
      data={state ? [] : rows}
      keyExtractor={(_, place) => keys[place] ?? String(place)}
      renderItem={({ item, index }) => <GuardedRow row={item} index={index} renderRow={renderRow} />}
      ListEmptyComponent={
        state || (
          <EmptyState
            picture={emptyPicture}
            text={emptyText ?? texts.no_record}
            why={emptyWhy}
            action={emptyAction}
          />
        )
      }
    />
  );
};

const styles = StyleSheet.create({
  loading: { padding: space.xl, gap: space.m, alignItems: 'center' },
  loadingText: { ...type.body, color: shade.quiet },
});
