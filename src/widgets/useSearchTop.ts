import { useLayoutEffect, useRef, useState } from 'react';
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Renders little more than the visible rows, as the next keystroke replaces them. */
const WHILE_TYPING = { initialNumToRender: 4, maxToRenderPerBatch: 2, windowSize: 1.5 };

/**
 * Props for a list of search results, which scroll it to the top for each new search. Lists that are already there
 * are skipped, as scrolling makes a browser lay out the whole page at once.
 */
export const useSearchTop = <Row>(sought: string | readonly string[]) => {
  const ref = useRef<FlatList<Row>>(null);
  const [isScrolled, setIsScrolled] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the search itself isn't used
  useLayoutEffect(() => {
    if (!isScrolled) return;
    ref.current?.scrollToOffset({ offset: 0, animated: false });
    setIsScrolled(false);
  }, [sought]);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    if (nativeEvent.contentOffset.y > 0) setIsScrolled(true);
  };
  return { ref, onScroll, ...(sought.length > 0 && !isScrolled && WHILE_TYPING) };
};
