/*
 * Places slides by one shared number, `position`, counted in slides: whole when a slide rests in
 * the centre and fractional during a move. Drags, dots, autoplay and the `slide` prop all change
 * it, and each slide derives its shift, scale and opacity from it without a React render. When the
 * rounded value changes, a reaction updates `current`, which selects the slides to render, and
 * calls `onSlide`. In a loop the number runs on past both ends and is reduced to an item's index
 * where one is needed.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Touch } from '../Touch';
import { shade } from '../theme';
import { CarouselStyles } from './CarouselStyles';
import { slideOffset } from './slideOffset';

interface CarouselProps<Item> {
  items: readonly Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  width: number;
  height: number;
  /** Smaller than `width` if the adjacent slides should be visible. */
  itemWidth?: number;
  loop?: boolean;
  /**
   * Takes effect only together with `loop` and at least two items.
   */
  autoplay?: boolean;
  /** Turn off while the slide handles gestures itself, for example when zoomed. */
  swipe?: boolean;
  dots?: boolean;
  /** Applies to the slides on both sides of the current one. */
  sideScale?: number;
  sideOpacity?: number;
  onSlide?: (index: number) => void;
  /** Index of the current slide; a change scrolls to it. */
  slide?: number;
}

/**
 * In milliseconds: autoplay moves after 0.5 s, then at 3.5 s, 6.5 s and so on.
 */
const FIRST_MOVE = 500;
const EACH_MOVE = 3000;
const SPRING = { damping: 30, stiffness: 220, overshootClamping: true };
/** Slides at a greater distance aren't rendered. */
const NEAR = 2;

interface SlideProps {
  isCurrent: boolean;
  index: number;
  /**
   * Number of slides in a loop, including doubled ones, or 0 without a loop.
   */
  count: number;
  position: SharedValue<number>;
  width: number;
  left: number;
  sideScale: number;
  sideOpacity: number;
  children: ReactNode;
}

const Slide = ({
  isCurrent,
  index,
  count,
  position,
  width,
  left,
  sideScale,
  sideOpacity,
  children,
}: SlideProps) => {
  const moved = useAnimatedStyle(() => {
    const offset = slideOffset(index, position.value, count);
    // 0 in the centre and 1 from one slide away. Halfway, a `sideScale` of 0.8 gives a scale of
    // 0.9.
    const aside = Math.min(Math.abs(offset), 1);
    return {
      opacity: 1 - aside * (1 - sideOpacity),
      transform: [{ translateX: offset * width }, { scale: 1 - aside * (1 - sideScale) }],
    };
  });
  return (
    <Animated.View aria-hidden={!isCurrent} style={[styles.slide, { width, left }, moved]}>
      {children}
    </Animated.View>
  );
};

/** A carousel that follows the finger and stops at one slide. */
export const Carousel = <Item,>({
  items,
  renderItem,
  width,
  height,
  itemWidth = width,
  loop = false,
  autoplay = false,
  swipe = true,
  dots = false,
  sideScale = 1,
  sideOpacity = 1,
  onSlide,
  slide = 0,
}: CarouselProps<Item>) => {
  const isLoop = loop && items.length > 1;
  // A loop needs a slide on each side, so two or three are doubled.
  const slides = isLoop && items.length < 4 ? [...items, ...items] : items;
  const count = isLoop ? slides.length : 0;
  const last = items.length - 1;
  const position = useSharedValue(slide);
  const startedAt = useSharedValue(0);
  const [current, setCurrent] = useState(slide);

  // The remainder keeps its sign in JavaScript, so the length is added before a second one: with 5
  // items, -1 becomes 4. `current` keeps the unreduced number, as it has to stay comparable with
  // `position`.
  const arrive = (rounded: number) => {
    const index = items.length > 0 ? ((rounded % items.length) + items.length) % items.length : 0;
    setCurrent(rounded);
    onSlide?.(index);
  };
  useAnimatedReaction(
    () => Math.round(position.value),
    (rounded, before) => {
      // `before` is null on the first run, so the initial slide isn't reported. `arrive` sets
      // React state and therefore has to be scheduled on the React Native thread.
      if (before !== null && rounded !== before) scheduleOnRN(arrive, rounded);
    },
  );

  useEffect(() => {
    // The check lets a parent pass the index from `onSlide` straight back as `slide` without
    // starting a second spring during a swipe.
    if (Math.round(position.value) !== slide && !isLoop) position.value = withSpring(slide, SPRING);
  }, [slide, isLoop, position]);

  useEffect(() => {
    if (!autoplay || !isLoop) return;
    const move = () => {
      // Rounding first makes the target a whole slide even if the timer fires in the middle of a
      // move.
      position.value = withSpring(Math.round(position.value) + 1, SPRING);
    };
    let timer: ReturnType<typeof setInterval>;
    const first = setTimeout(() => {
      move();
      timer = setInterval(move, EACH_MOVE);
    }, FIRST_MOVE);
    return () => {
      // Both are cleared, as the cleanup may run before or after the first move; clearing an
      // undefined timer does nothing.
      clearTimeout(first);
      clearInterval(timer);
    };
  }, [autoplay, isLoop, position]);

  // Becomes active after 12 points sideways and gives up after 12 points up or down, which leaves
  // vertical scrolling to the surrounding page.
  const drag = Gesture.Pan()
    .enabled(swipe && items.length > 1)
    .activeOffsetX([-12, 12])
    .failOffsetY([-12, 12])
    .onStart(() => {
      startedAt.value = Math.round(position.value);
    })
    .onUpdate(({ translationX }) => {
      // Dragging 150 to the left with slides 300 wide adds 0.5. Without a loop, the slides can be
      // pulled at most 0.2 beyond either end.
      const wanted = startedAt.value - translationX / itemWidth;
      position.value = isLoop ? wanted : Math.min(Math.max(wanted, -0.2), last + 0.2);
    })
    .onEnd(({ translationX, velocityX }) => {
      // Adds the distance that the finger's speed would cover in 0.15 s. With slides 300 wide, a
      // drag of -60 at -800 per second gives 0.6 and moves on, while the same drag without speed
      // gives 0.2 and springs back.
      const thrown = -(translationX + velocityX * 0.15) / itemWidth;
      // However fast the swipe, it moves by one slide at most.
      const target = startedAt.value + Math.min(Math.max(Math.round(thrown), -1), 1);
      position.value = withSpring(isLoop ? target : Math.min(Math.max(target, 0), last), SPRING);
    });

  const shown = items.length > 0 ? ((current % items.length) + items.length) % items.length : 0;
  return (
    <View style={{ width }}>
      <GestureDetector gesture={drag}>
        <View style={[styles.stage, { height }]}>
          {slides.map(
            (item, index) =>
              Math.abs(slideOffset(index, current, count)) <= NEAR && (
                <Slide
                  // biome-ignore lint/suspicious/noArrayIndexKey: a slide is its place; an item may come twice
                  key={index}
                  isCurrent={slideOffset(index, current, count) === 0}
                  index={index}
                  count={count}
                  position={position}
                  width={itemWidth}
                  left={(width - itemWidth) / 2}
                  sideScale={sideScale}
                  sideOpacity={sideOpacity}
                >
                  {renderItem(item, index % items.length)}
                </Slide>
              ),
          )}
        </View>
      </GestureDetector>
      {dots && items.length > 1 && (
        <View style={[CarouselStyles.paginationContainer, styles.dots]}>
          {items.map((_, index) => (
            <Touch
              // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
              key={index}
              aria-label={`${index + 1}`}
              hitSlop={DOT_AREA}
              onPress={() => {
                // `current - shown` is where the present round of a loop starts. With 5 items and
                // `current` at 7, the dot with index 4 leads to 9, two slides on, rather than back
                // to 4.
                position.value = withSpring(current - shown + index, SPRING);
              }}
              style={[CarouselStyles.paginationDot, styles.dot, index !== shown && styles.otherDot]}
            />
          ))}
        </View>
      )}
    </View>
  );
};

/**
 * Enlarges the area that takes taps but not the drawn dot, and less at the sides, where the
 * neighbouring dots lie.
 */
const DOT_AREA = { top: 16, bottom: 16, left: 8, right: 8 };

const styles = StyleSheet.create({
  stage: { overflow: 'hidden' },
  slide: { position: 'absolute', top: 0, bottom: 0 },
  dots: { flexDirection: 'row', justifyContent: 'center' },
  dot: { backgroundColor: shade.ink },
  otherDot: { opacity: 0.4, transform: [{ scale: 0.6 }] },
});
