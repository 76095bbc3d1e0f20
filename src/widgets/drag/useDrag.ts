import { useEffect, useRef, useState } from 'react';
import { Animated, type FlatList, type View } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { keepStill } from './keepStill';

/** The original index of the dragged row, and its index if dropped now. */
export interface RowMove {
  readonly from: number;
  readonly to: number;
}

const HOLD = 300;
const FRAME = 16;
/** Distance from an edge, as a share of the list's height, at which dragging scrolls the list. */
const NEAR = 0.05;
/** Points per frame; increases as the row moves beyond the edge. */
const SLOWEST = 4;

const within = (value: number, most: number): number => Math.max(0, Math.min(value, most));

interface DragOptions {
  readonly count: number;
  readonly rowHeight: number;
  readonly onDrop: (held: RowMove) => void;
}

/** Tracks a row of a list from the long press to the drop. */
export const useDrag = ({ count, rowHeight, onDrop }: DragOptions) => {
  const area = useRef<View>(null);
  const list = useRef<FlatList>(null);
  const height = useRef(0);
  const offset = useRef(0);
  const [held, setHeld] = useState<RowMove>();
  /** The position of the finger, and its offset within the row. A ref, as changes need no render. */
  const hand = useRef<{ held: RowMove; y: number; grip: number }>(undefined);
  const [top] = useState(() => new Animated.Value(0));

  useEffect(() => keepStill(area.current, () => hand.current !== undefined), []);

  const follow = () => {
    if (!hand.current) return;
    const { y, grip, held: before } = hand.current;
    const rowTop = y - grip;
    top.setValue(rowTop);
    const to = within(Math.round((offset.current + rowTop) / rowHeight), count - 1);
    if (to === before.to) return;
    hand.current.held = { ...before, to };
    setHeld(hand.current.held);
  };

  const scrollAtEdge = () => {
    if (!hand.current) return;
    const rowTop = hand.current.y - hand.current.grip;
    const margin = NEAR * rowHeight;
    const above = margin - rowTop;
    const below = rowTop + rowHeight + margin - height.current;
    const beyond = Math.max(above, below);
    if (beyond <= 0) return;
    const step = (SLOWEST + beyond / 4) * (above > below ? -1 : 1);
    const next = within(offset.current + step, Math.max(count * rowHeight - height.current, 0));
    if (next === offset.current) return;
    offset.current = next;
    list.current?.scrollToOffset({ offset: next, animated: false });
    follow();
  };

  const isHeld = held !== undefined;
  const latest = useRef(scrollAtEdge);
  latest.current = scrollAtEdge;
  useEffect(() => {
    if (!isHeld) return;
    const timer = setInterval(() => latest.current(), FRAME);
    return () => clearInterval(timer);
  }, [isHeld]);

  const gesture = Gesture.Pan()
    .runOnJS(true)
    .activateAfterLongPress(HOLD)
    .onStart(({ y }) => {
      const from = Math.floor((offset.current + y) / rowHeight);
      if (from >= count) return;
      hand.current = { held: { from, to: from }, y, grip: offset.current + y - from * rowHeight };
      setHeld(hand.current.held);
      follow();
    })
    .onUpdate(({ y }) => {
      if (!hand.current) return;
      hand.current.y = y;
      follow();
    })
    .onFinalize(() => {
      const dropped = hand.current?.held;
      hand.current = undefined;
      setHeld(undefined);
      if (dropped && dropped.from !== dropped.to) onDrop(dropped);
    });

  return { area, list, height, offset, held, top, gesture };
};
