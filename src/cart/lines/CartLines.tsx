import { type ReactElement, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { CartListObj } from '@/documents/records';
import { hasParts } from '@/navigation/cartRoutes';
import { useColumnWidth } from '@/widgets/column';
import { useIsLow } from '@/widgets/useIsLow';
import { CartItemTreeView } from './CartItemTreeView';
import { CartListItem } from './CartListItem';
import { rowHeights } from './rowHeights';

interface CartLinesProps {
  documentType: string;
  /** All lines of the document. */
  lines: readonly CartListObj[];
  /** The lines that match the search. */
  found: readonly CartListObj[];
  fields: readonly string[];
  restrictions: readonly string[];
  onLine: (line: CartListObj) => void;
  /** Shown when there are no lines. */
  empty: ReactElement;
}

const MIDDLE = 100;
/** Enough rows to fill a screen. */
const LAST_ROWS = 8;
/** In ms. Rows may turn out higher than estimated, so the list scrolls again during this time. */
const UNTIL_DRAWN = 500;
/** Further than any list; scrolling stops at the end. */
const END = 1_000_000;

const useCells = () => {
  const width = useColumnWidth();
  const isLow = useIsLow();
  return useMemo(() => {
    // Next to the line's name, otherwise below it.
    const side = isLow ? { width: MIDDLE + 20 } : { width: Math.floor((width - MIDDLE) / 2) - 16 };
    return { firstDiv: side, secondDiv: { width: MIDDLE }, thirdDiv: side };
  }, [width, isLow]);
};

/** The lines of the document. The list opens at the last line, and scrolls there whenever one is added. */
export const CartLines = ({
  documentType,
  lines,
  found,
  fields,
  restrictions,
  onLine,
  empty,
}: CartLinesProps) => {
  const list = useRef<FlatList<CartListObj>>(null);
  const cells = useCells();
  const [heights] = useState(rowHeights);
  const [firstShown, setFirstShown] = useState(() => Math.max(0, lines.length - LAST_ROWS));
  const places = useMemo(() => new Map(lines.map((line, place) => [line.cart_id, place])), [lines]);
  const count = lines.length;
  const lastCount = useRef(count);
  const endUntil = useRef(Number.POSITIVE_INFINITY);

  // With an initial index, a list too short to scroll would wait for a scroll and never render new lines.
  useEffect(() => {
    const drawn = setTimeout(() => setFirstShown(0), UNTIL_DRAWN);
    return () => clearTimeout(drawn);
  }, []);

  useEffect(() => {
    if (count > lastCount.current) {
      endUntil.current = Number.POSITIVE_INFINITY;
      list.current?.scrollToOffset({ offset: END, animated: false });
    }
    lastCount.current = count;
  }, [count]);

  const renderLine = useCallback(
    ({ item }: { item: CartListObj }) => {
      const index = places.get(item.cart_id) ?? 0;
      return (
        <View onLayout={({ nativeEvent }) => heights.note(item, nativeEvent.layout.height)}>
          {hasParts(item) ? (
            <CartItemTreeView data={item} index={index} onClick={onLine} searchFields={fields} {...cells} />
          ) : (
            <CartListItem
              itemSource={item}
              documentType={documentType}
              index={index}
              onClick={onLine}
              searchFields={fields}
              restrictions={restrictions}
              {...cells}
            />
          )}
        </View>
      );
    },
    [documentType, onLine, fields, restrictions, cells, heights, places],
  );

  return (
    <FlatList
      ref={list}
      data={found}
      keyExtractor={({ cart_id }) => String(cart_id)}
      renderItem={renderLine}
      getItemLayout={(_, index) => heights.layoutOf(found, fields, index)}
      initialScrollIndex={firstShown}
      initialNumToRender={LAST_ROWS}
      windowSize={5}
      ListEmptyComponent={empty}
      keyboardShouldPersistTaps="handled"
      onContentSizeChange={() => {
        // Starts with the first rendered rows, since a slow phone may need longer to get there.
        endUntil.current = Math.min(endUntil.current, performance.now() + UNTIL_DRAWN);
        if (performance.now() < endUntil.current)
          list.current?.scrollToOffset({ offset: END, animated: false });
      }}
      style={styles.list}
    />
  );
};

const styles = StyleSheet.create({ list: { flex: 1 } });
