import { type MouseEvent, type ReactNode, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  type LayoutChangeEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

interface SlideToConfirmProps {
  isLeftToRight?: boolean;
  /** The bar. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Around the label. */
  childrenContainer?: StyleProp<ViewStyle>;
  /** The thumb's frame and the trail behind it. */
  slideOverStyle?: StyleProp<ViewStyle>;
  /** The label fades as the thumb comes nearer. */
  isOpacityChangeOnSlide?: boolean;
  thumbElement?: ReactNode;
  /** Once a drag. */
  onEndReached?: () => void;
  /** The label. */
  children?: ReactNode;
}

/** The thumb need not come the whole way. */
const SHORT_OF_THE_END = 1.025;

const widthOf = ({ nativeEvent }: LayoutChangeEvent): number => nativeEvent.layout.width;

/** Browsers know no accessibility actions: there a key or a screen reader presses the bar, with a click that counts 0. */
const pressable = (onPress: () => void) =>
  Platform.OS === 'web' && {
    tabIndex: 0 as const,
    onClick: ({ detail }: MouseEvent) => detail === 0 && onPress(),
  };

/** A bar that is slid, not tapped, so that nobody confirms by mistake. */
export const SlideToConfirm = ({
  isLeftToRight = true,
  containerStyle,
  childrenContainer,
  slideOverStyle,
  isOpacityChangeOnSlide = false,
  thumbElement = <View style={styles.thumb} />,
  onEndReached = () => {},
  children,
}: SlideToConfirmProps) => {
  const [totalWidth, setTotalWidth] = useState(0);
  const [thumbWidth, setThumbWidth] = useState(0);
  const [offset, setOffset] = useState(0);
  const start = useRef(0);
  const canReachEnd = useRef(true);
  const end = totalWidth - SHORT_OF_THE_END * thumbWidth;

  const beginDrag = ({ nativeEvent }: GestureResponderEvent) => {
    start.current = nativeEvent.pageX;
    canReachEnd.current = true;
  };
  const drag = ({ nativeEvent }: GestureResponderEvent) => {
    const distance = (nativeEvent.pageX - start.current) * (isLeftToRight ? 1 : -1);
    if (distance <= end) return setOffset(distance);
    setOffset(0);
    if (!canReachEnd.current) return;
    canReachEnd.current = false;
    onEndReached();
  };
  const endDrag = () => setOffset(0);

  const side = isLeftToRight ? 'left' : 'right';
  return (
    <View
      accessible
      role="button"
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={onEndReached}
      {...pressable(onEndReached)}
      onLayout={(event) => setTotalWidth(widthOf(event))}
      onStartShouldSetResponderCapture={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={beginDrag}
      onResponderMove={drag}
      onResponderRelease={endDrag}
      onResponderTerminate={endDrag}
      style={[styles.bar, containerStyle]}
    >
      <View
        style={[
          styles.label,
          childrenContainer,
          isOpacityChangeOnSlide && offset > 0 && { opacity: 1 - offset / end },
        ]}
      >
        {children}
      </View>
      <View style={[styles.trail, slideOverStyle, { [side]: 0, width: Math.max(0, offset) }]} />
      <View
        onLayout={(event) => setThumbWidth(widthOf(event))}
        style={[styles.frame, slideOverStyle, { [side]: offset }]}
      >
        {thumbElement}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { justifyContent: 'center', overflow: 'hidden' },
  label: { alignItems: 'center' },
  trail: { position: 'absolute', top: 0, bottom: 0 },
  frame: { position: 'absolute' },
  thumb: { width: 50, height: 50, backgroundColor: 'green' },
});
