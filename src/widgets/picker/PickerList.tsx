/*
 * Lists rows to pick from inside a picker page, with an optional bar for the current choice. A tap
 * on a row and a tap on the bar both end in `onEvent`, with the row or an empty object. Given
 * `textOf`, the list is searchable and receives the bar as its header; otherwise the bar stands
 * above a plain list. The choice itself is held by the parent, so nothing changes here until new
 * props arrive.
 */
import type { ReactElement, ReactNode } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { DataList } from '../DataList';
import { Icon } from '../Icon';
import { SearchableList } from '../SearchableList';
import { Touch } from '../Touch';
import { raised, shade, space, TOUCH } from '../theme';
import { ABOVE_BACK, PickerFrame } from './PickerFrame';

/** Passed when the user clears the choice. */
export type Nothing = Record<string, never>;

interface PickerListProps<Row> {
  /** Undefined while loading. */
  rows: readonly Row[] | undefined;
  keyOf: (row: Row) => string;
  /** The text to search; without it there is no search field. */
  textOf?: (row: Row) => string;
  /**
   * Has an effect only together with `textOf`, as the plain list has no field to focus.
   */
  autoFocus?: boolean;
  emptyWhy?: string;
  renderRow: (row: Row) => ReactElement;
  /** The current choice; a tap clears it. */
  chosen?: ReactNode;
  chosenColour?: ColorValue;
  /**
   * Receives `{}` when the choice is cleared, so the receiver must tell that apart from a row.
   */
  onEvent?: (picked: Row | Nothing) => void;
  /**
   * Without it there is neither a back button nor the space kept free for it below the rows.
   */
  onDismiss?: () => void;
  backColour?: ColorValue;
}

/** A searchable list to pick one row from, with the current choice above it. */
export const PickerList = <Row,>({
  textOf,
  autoFocus,
  renderRow,
  chosen,
  chosenColour = shade.accent,
  onEvent,
  onDismiss,
  backColour,
  ...rows
}: PickerListProps<Row>) => {
  // Only undefined hides the bar. A `chosen` of null still shows it, with nothing but the close
  // icon.
  const bar = chosen !== undefined && (
    <View style={styles.chosen}>
      <Touch onPress={() => onEvent?.({})} style={[styles.bar, { backgroundColor: chosenColour }]}>
        <View style={styles.texts}>{chosen}</View>
        <Icon name="close" size={17} color="white" />
      </Touch>
    </View>
  );
  // Props common to both kinds of list. `rows` here is the rest of the props: the rows themselves,
  // `keyOf` and `emptyWhy`.
  const list = {
    ...rows,
    // Replaces the caller's `renderRow` with one that wraps its result in a touch area, so callers
    // draw the content and need not handle taps.
    renderRow: (row: Row) => (
      <Touch onPress={() => onEvent?.(row)} style={styles.row}>
        {renderRow(row)}
      </Touch>
    ),
    contentContainerStyle: onDismiss && styles.aboveBack,
  };
  return (
    <PickerFrame onDismiss={onDismiss} backColour={backColour}>
      {textOf ? (
        <SearchableList {...list} textOf={textOf} onOpen={onEvent} autoFocus={autoFocus} header={bar} />
      ) : (
        <>
          {bar}
          <DataList {...list} />
        </>
      )}
    </PickerFrame>
  );
};

const styles = StyleSheet.create({
  chosen: { padding: 5, borderBottomWidth: 1, borderBottomColor: 'lightgrey' },
  bar: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.s,
    borderRadius: 3,
    ...raised,
  },
  texts: { flex: 1 },
  row: {
    minHeight: TOUCH,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderBottomColor: 'lightgrey',
  },
  aboveBack: { paddingBottom: ABOVE_BACK },
});
