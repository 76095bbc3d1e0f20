import { useLayoutEffect, useRef } from 'react';
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Scrolls a list of search results to the top for each new search. Skips lists that are already there, as
 * scrolling makes a browser lay out the whole page at once.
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
