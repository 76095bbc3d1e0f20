/*
 * Draws a bar of equally wide tabs with a white highlight behind the current one. A tap only
 * reports its index; the highlight moves once the parent passes a new `currentTab`. The measured
 * width of the bar gives the tab width, which sets both the size of the highlight and how far it
 * travels.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { COLOR_SEMI_DARK } from '@/foundation/constants/colours';
import { PlainText } from './PlainText';
import { Touch } from './Touch';

type Tab = string | { title: string; component?: () => ReactNode };

interface SegmentedTabsProps {
  tabs?: readonly Tab[];
  /** The bar shows `currentTab` until the parent changes it. */
  onTabPress?: (index: number) => void;
  currentTab?: number;
  /** Defaults to the full width. */
  containerWidth?: number;
  style?: StyleProp<ViewStyle>;
}

const MARGIN = 10;
/**
 * Used twice, as the bar's padding and as the highlight's `left`, so that the highlight at offset
 * 0 lines up with the first tab.
 */
const INSET = 2;

export const SegmentedTabs = ({
  tabs = [],
  onTabPress,
  currentTab = 0,
  containerWidth,
  style,
}: SegmentedTabsProps) => {
  const offset = useRef(new Animated.Value(0)).current;
  const [width, setWidth] = useState(containerWidth ?? 0);
  // A bar 304 wide with three tabs gives (304 - 4) / 3 = 100, so the highlight moves 0, 100 or
  // 200. Without tabs, the divisor 1 prevents a division by zero.
  const tabWidth = (width - 2 * INSET) / Math.max(tabs.length, 1);

  // The target is in pixels, so a new tab width, such as after the first layout or a rotation,
  // needs a new spring just as a new tab does.
  useEffect(() => {
    Animated.spring(offset, {
      toValue: currentTab * tabWidth,
      stiffness: 150,
      damping: 20,
      mass: 1,
      useNativeDriver: Platform.OS === 'android',
    }).start();
  }, [offset, currentTab, tabWidth]);

  return (
    <View
      role="tablist"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.bar, containerWidth !== undefined && { width: containerWidth }, style]}
    >
      {tabs.length > 0 && width > 0 && (
        <Animated.View style={[styles.highlight, { width: tabWidth, transform: [{ translateX: offset }] }]} />
      )}
      {tabs.map((tab, index) => {
        // Brings both forms of a tab to one shape. The title is also the React key, so titles must
        // be unique within a bar.
        const { title, component } = typeof tab === 'string' ? { title: tab, component: undefined } : tab;
        const isCurrent = index === currentTab;
        return (
          <Touch
            key={title}
            role="tab"
            aria-selected={isCurrent}
            onPress={() => onTabPress?.(index)}
            style={styles.tab}
          >
            <PlainText numberOfLines={2} style={[styles.title, isCurrent && styles.current]}>
              {title}
            </PlainText>
            {component?.()}
          </Touch>
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: {
    height: 44,
    margin: MARGIN,
    borderRadius: 8,
    backgroundColor: '#E5E5EA',
    flexDirection: 'row',
    paddingHorizontal: INSET,
  },
  highlight: {
    position: 'absolute',
    top: INSET,
    bottom: INSET,
    left: INSET,
    borderRadius: 8,
    backgroundColor: 'white',
  },
  tab: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 5,
  },
  title: { fontSize: 14, lineHeight: 16, textAlign: 'center', color: COLOR_SEMI_DARK, flexShrink: 1 },
  current: { fontWeight: '600', color: 'black' },
});
