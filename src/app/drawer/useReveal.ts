import { useRef } from 'react';
import type { LayoutRectangle, ScrollView, ScrollViewProps } from 'react-native';

/** Scrolls a list just far enough to show an item that was expanded; if it is too high, its top is shown. */
export const useReveal = () => {
  const list = useRef<ScrollView>(null);
  const shown = useRef({ top: 0, height: 0 });
  const scrolling: ScrollViewProps = {
    scrollEventThrottle: 50,
    onScroll: ({ nativeEvent }) => {
      shown.current.top = nativeEvent.contentOffset.y;
    },
    onLayout: ({ nativeEvent }) => {
      shown.current.height = nativeEvent.layout.height;
    },
  };
  const reveal = ({ y, height }: LayoutRectangle) => {
    const { top, height: room } = shown.current;
    const lowest = Math.min(y, Math.max(top, y + height - room));
    if (lowest !== top) list.current?.scrollTo({ y: lowest });
  };
  return { list, scrolling, reveal };
};
