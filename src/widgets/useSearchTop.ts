import { useLayoutEffect, useRef } from 'react';
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * For a list of what was found: another search begins at its top. A list that is there already is left
 * alone, since scrolling makes a browser lay out the whole page at once.
 */
export const useSearchTop = <Row>(sought: unknown) => {
  const ref = useRef<FlatList<Row>>(null);
  const offset = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the search itself isn't used
  useLayoutEffect(() => {
    if (offset.current > 0) ref.current?.scrollToOffset({ offset: 0, animated: false });
  }, [sought]);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    offset.current = nativeEvent.contentOffset.y;
  };
  return { ref, onScroll };
};
