/*
 * Draws the bar above a screen from the options that the native stack of React Navigation passes
 * in: something at the start, the title, and whatever `headerRight` returns. The outer view takes
 * the insets as padding, so its background reaches the screen edges while the bar inside keeps a
 * fixed height. On a low window the bar changes to TOUCH and the title gets one line instead of
 * two.
 */
import type { NativeStackHeaderProps } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';
import { BackButton } from '@/navigation/BackButton';
import { frameText } from '@/navigation/frameTexts';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { useIsLow } from '@/widgets/useIsLow';
import { useTexts } from '@/widgets/useTexts';

/**
 * Looks the same on all platforms. The native header of iOS centres the title, and names the back button in
 * English.
 */
export const ScreenHeader = ({ back, options, route, navigation }: NativeStackHeaderProps) => {
  const { top, left, right } = useInsets();
  const isLow = useIsLow();
  const texts = useTexts();
  // The route name stands in for a missing title only. An empty title stays empty, because
  // defaults apply to undefined alone.
  const { title = route.name, headerTitle, headerLeft, headerRight } = options;
  const canGoBack = back !== undefined;
  // The screen's own `headerLeft` wins over the back button. With neither, as on the first screen
  // of a stack, `start` is undefined and the title gets the `first` padding.
  const start = headerLeft
    ? headerLeft({ canGoBack })
    : back && (
        <BackButton
          role="link"
          aria-label={frameText(texts, 'frame_back').replace('@title', back.title ?? '')}
          onPress={navigation.goBack}
        />
      );
  return (
    <View style={[styles.edges, { paddingTop: top, paddingLeft: left, paddingRight: right }]}>
      <View style={[styles.bar, isLow && styles.low]}>
        {start}
        <View style={[styles.title, !start && styles.first]}>
          {typeof headerTitle === 'function' ? (
            headerTitle({ children: title })
          ) : (
            <PlainText role="heading" aria-level={1} numberOfLines={isLow ? 1 : 2} style={styles.text}>
              {title}
            </PlainText>
          )}
        </View>
        {headerRight?.({ canGoBack })}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  edges: {
    backgroundColor: shade.paper,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  bar: { height: 56, flexDirection: 'row', alignItems: 'center', paddingRight: space.s },
  low: { height: TOUCH },
  // The menu button's touch area extends below the title.
  title: { flex: 1, paddingHorizontal: space.xs, pointerEvents: 'none' },
  first: { paddingLeft: space.m },
  text: { ...type.title, lineHeight: 22, color: shade.ink },
});
