/*
 * Shows a list in which the dragged row is drawn twice: invisibly at its old place, which keeps
 * the gap, and as a floating copy that follows the finger. `useDrag` owns the gesture and the
 * state, while this component reports the list's height and scroll offset to it through refs.
 * During a drag the other rows are only shifted by transforms; `rows` itself stays as it is until
 * the drop, when `onOrder` receives a new array.
 */
import type { ReactElement } from 'react';
import { Animated, FlatList, StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { raised } from '../theme';
import { type RowMove, useDrag } from './useDrag';

interface DragListProps<Row> {
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  /** Must be the same for all rows. */
  rowHeight: number;
  /**
   * For the floating copy `isHeld` is true and `index` is the place where the row would land.
   */
  renderRow: (row: Row, index: number, isHeld: boolean) => ReactElement;
  /** Called after each drop with all rows in their new order. */
  onOrder: (rows: Row[]) => void;
}

const moved = <Row,>(rows: readonly Row[], { from, to }: RowMove): Row[] => {
  const others = rows.filter((_row, index) => index !== from);
  // `to` counts places after the row has been taken out. Moving A in A, B, C, D from 0 to 2 leaves
  // B, C, D and gives B, C, A, D.
  return [...others.slice(0, to), ...rows.slice(from, from + 1), ...others.slice(to)];
};

/** Number of places by which a row shifts while another is dragged. */
const step = (index: number, held: RowMove | undefined): number => {
  if (!held) return 0;
  // Rows between the old and the new place close the gap. For a move from 0 to 2, rows 1 and 2 go
  // up by one and row 3 stays.
  if (index > held.from && index <= held.to) return -1;
  return index < held.from && index >= held.to ? 1 : 0;
};

/** A list whose rows can be moved by a long press and drag. */
export const DragList = <Row,>({ rows, keyOf, rowHeight, renderRow, onOrder }: DragListProps<Row>) => {
  const drag = useDrag({
    count: rows.length,
    rowHeight,
    onDrop: (dropped) => onOrder(moved(rows, dropped)),
  });
  const { held, top } = drag;
  // Undefined if `rows` became shorter during the drag; no copy is drawn then.
  const heldRow = held && rows[held.from];
  return (
    <GestureDetector gesture={drag.gesture} touchAction="pan-y" userSelect="none">
      <View
        ref={drag.area}
        collapsable={false}
        onLayout={({ nativeEvent }) => {
          // `useDrag` needs the height to notice when the row nears the lower edge.
          drag.height.current = nativeEvent.layout.height;
        }}
        style={styles.area}
      >
        <FlatList
          ref={drag.list}
          data={rows}
          extraData={held}
          keyExtractor={keyOf}
          scrollEnabled={!held}
          getItemLayout={(_rows, index) => ({ length: rowHeight, offset: index * rowHeight, index })}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => {
            // During a drag `useDrag` sets the offset itself, and a late scroll event would put an
            // older value back.
            if (!held) drag.offset.current = nativeEvent.contentOffset.y;
          }}
          renderItem={({ item, index }) => (
            <View
              style={[
                { height: rowHeight, transform: [{ translateY: step(index, held) * rowHeight }] },
                index === held?.from && styles.taken,
              ]}
            >
              {renderRow(item, index, false)}
            </View>
          )}
        />
        {held && heldRow && (
          <Animated.View style={[styles.held, { height: rowHeight, transform: [{ translateY: top }] }]}>
            {renderRow(heldRow, held.to, true)}
          </Animated.View>
        )}
      </View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  taken: { opacity: 0 },
  held: { position: 'absolute', top: 0, left: 0, right: 0, ...raised },
});
