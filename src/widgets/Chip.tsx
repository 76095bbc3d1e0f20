/*
 * Draws a pill with one line of text and, if given, an icon in a circle at its end. The same
 * content goes into a plain view or, when `onPress` is set, into a pressable one, so both kinds
 * look alike.
 */
import type { ReactNode } from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { COLOR_SMOKE_WHITE } from '@/foundation/constants/colours';
import { PlainText } from './PlainText';
import { Touch } from './Touch';

interface ChipProps {
  text?: string;
  backgroundColor?: ColorValue;
  textStyle?: StyleProp<TextStyle>;
  /** Shown in a white circle after the text. */
  icon?: () => ReactNode;
  onPress?: () => void;
  /** For several chips with the same text. */
  'aria-label'?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

export const Chip = ({
  text,
  backgroundColor,
  textStyle,
  icon,
  onPress,
  containerStyle,
  ...named
}: ChipProps) => {
  const content = (
    <>
      <PlainText numberOfLines={1} style={[styles.text, textStyle]}>
        {text ?? ''}
      </PlainText>
      {icon && <View style={styles.icon}>{icon()}</View>}
    </>
  );
  // Later entries win: `containerStyle` overrides `backgroundColor`, which overrides the colour in
  // `styles.chip`.
  const style = [styles.chip, backgroundColor ? { backgroundColor } : undefined, containerStyle];
  // The label in `named` is dropped here, as it goes only to the pressable variant.
  if (!onPress) return <View style={style}>{content}</View>;
  return (
    <Touch {...named} onPress={onPress} hitSlop={TOUCH_AREA} style={style}>
      {content}
    </Touch>
  );
};

/**
 * Extends the height of 30 by 7 on both sides, which gives 44 to tap.
 */
const TOUCH_AREA = { top: 7, bottom: 7 };

/**
 * The margin of -9 reduces the right padding of 12 to 3, the same gap as above and below the
 * circle: (30 - 24) / 2.
 */
const styles = StyleSheet.create({
  chip: {
    height: 30,
    borderRadius: 15,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: COLOR_SMOKE_WHITE,
  },
  text: { fontSize: 16, flexShrink: 1 },
  icon: {
    width: 24,
    height: 24,
    borderRadius: 12,
    marginLeft: 10,
    marginRight: -9,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
});
