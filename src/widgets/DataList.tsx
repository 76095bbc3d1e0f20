import { memo, type ReactElement, type Ref, useMemo } from 'react';
import { ActivityIndicator, FlatList, type FlatListProps, Platform, StyleSheet, View } from 'react-native';
import { EmptyState } from './EmptyState';
import { ErrorBoundary } from './ErrorBoundary';
import { errorTexts } from './errorTexts';
import { ListRow } from './ListRow';
import { PlainText } from './PlainText';
import type { pictures } from './pictures/appPictures';
import { shade, space, type } from './theme';
import { useTexts } from './useTexts';

/** Browsers also scroll by themselves to show a focused field, which would then lose its focus. */
const DISMISS_KEYBOARD = Platform.OS === 'web' ? 'none' : 'on-drag';

/** Renders two screens of rows above and below the visible one, instead of ten. */
const WINDOWS = 5;

export interface DataListProps<Row>
  extends Omit<FlatListProps<Row>, 'data' | 'renderItem' | 'keyExtractor' | 'ListEmptyComponent'> {
  /** Gives access to the list's scroll functions. */
  ref?: Ref<FlatList<Row>>;
  /** Undefined while loading. */
  rows: readonly Row[] | undefined;
  /** Shown below the spinner. */
  loadingText?: string;
  keyOf: (row: Row, index: number) => string;
  renderRow: (row: Row, index: number) => ReactElement;
  emptyText?: string;
  /** Says what this list will contain, or how to fill it. */
  emptyWhy?: string;
  emptyPicture?: keyof typeof pictures;
  /** The next step for the user when the list is empty. */
  emptyAction?: { text: string; onPress: () => unknown };
  /** An error message, shown instead of the rows. */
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

/** Limits a rendering error to its row. The row is rendered again when its data or `renderRow` changes. */
const GuardedRow = memo(Guarded) as typeof Guarded;

/** The back office may use a code twice, but React needs distinct keys. */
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

/** A list of any length with loading, empty and error states. */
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
  // Keeps the header mounted in every state, as it may hold the user's input.
  if (state && !others.ListHeaderComponent) return state;
  return (
    <FlatList
      // The number of columns can't change on a mounted list.
      key={others.numColumns}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={DISMISS_KEYBOARD}
      windowSize={WINDOWS}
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
