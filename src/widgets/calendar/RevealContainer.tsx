/*
 * Grows a panel out of a stored point on the screen and shrinks it back into it. A caller works
 * through the handle: `onLayout` has to store a position under a key before `show` or `hide` can
 * act on that key. Both then set `doneAnim`, whose effect drives one spring that opacity, shift
 * and scale follow together. The modal is mounted as the growth starts and stays mounted until the
 * collapse has ended.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, Modal, Platform, StyleSheet, useWindowDimensions } from 'react-native';

interface Layout {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface RevealHandle {
  /** Stores the position from which the panel for this key opens. */
  onLayout: (key: string, layout: Layout) => void;
  show: (key: string) => void;
  hide: (key: string) => void;
}

interface RevealContainerProps {
  ref?: Ref<RevealHandle>;
  onShow?: () => void;
  onHide?: () => void;
  /** Default to the size of the window. */
  height?: number;
  width?: number;
  children?: ReactNode;
}

/** Shared by all panels. */
const layouts = new Map<string, Layout>();

/** A panel that expands from a position on the screen and collapses back into it. */
export const RevealContainer = ({ ref, onShow, onHide, height, width, children }: RevealContainerProps) => {
  const screen = useWindowDimensions();
  const [doneAnim, setDoneAnim] = useState(false);
  const [unmount, setUnmount] = useState(true);
  const [origin, setOrigin] = useState({ key: '', x: 0, y: 0 });
  const growth = useRef(new Animated.Value(0)).current;
  const size = { width: width ?? screen.width, height: height ?? screen.height };

  const setFrom = (key: string): boolean => {
    const layout = layouts.get(key);
    if (layout) setOrigin({ key, x: layout.x, y: layout.y });
    return layout !== undefined;
  };
  // Doesn't wait for the animation: `onHide` runs as the collapse begins. The position is read
  // again, so a layout stored in the meantime changes where the panel goes.
  const hide = (key: string) => {
    if (!setFrom(key)) return;
    setDoneAnim(false);
    onHide?.();
  };
  useImperativeHandle(ref, () => ({
    onLayout: (key, layout) => void layouts.set(key, layout),
    show: (key) => {
      if (!setFrom(key)) return;
      setDoneAnim(true);
      setUnmount(false);
      onShow?.();
    },
    hide,
  }));

  useEffect(() => {
    const spring = Animated.spring(growth, {
      toValue: doneAnim ? 1 : 0,
      overshootClamping: true,
      useNativeDriver: Platform.OS !== 'web',
    });
    // A spring stopped by the cleanup reports `finished` as false, so reopening a collapsing panel
    // doesn't unmount it.
    spring.start(({ finished }) => finished && setUnmount(!doneAnim));
    return () => spring.stop();
  }, [growth, doneAnim]);

  if (unmount) return null;
  // With a width of 400 and an origin at x 100, the shift runs from -100 to 0, so the panel's
  // centre starts at the origin.
  const from = (start: number) => growth.interpolate({ inputRange: [0, 1], outputRange: [start, 0] });
  const grown = {
    opacity: growth,
    transform: [
      { translateX: from(origin.x - size.width / 2) },
      { translateY: from(origin.y - size.height / 2) },
      { scale: growth },
    ],
  };
  return (
    <Modal transparent animationType="fade" statusBarTranslucent onRequestClose={() => hide(origin.key)}>
      <Animated.View style={[styles.panel, size, grown]}>{children}</Animated.View>
    </Modal>
  );
};

const styles = StyleSheet.create({ panel: { overflow: 'hidden' } });
