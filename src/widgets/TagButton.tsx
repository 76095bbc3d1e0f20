/*
 * Draws a small tag whose background is a gradient while `tapped` is true and a single colour
 * otherwise. A tap flips a local flag and passes the new value to `onPress`; the look and the
 * selected state for screen readers follow `tapped` alone.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLOR_BORDER, COLOR_POWERBLUE } from '@/foundation/constants/colours';
import { PlainText } from './PlainText';
import { Touch } from './Touch';
import { raised, shade } from './theme';

interface TagButtonProps {
  text?: string;
  tapped?: boolean;
  /**
   * Called for each tap. Only `tapped` changes the colour, so that the parent can enforce a single choice.
   */
  onPress: (toggled: boolean) => void;
  style?: StyleProp<ViewStyle>;
}

export const TagButton = ({ text, tapped, onPress, style }: TagButtonProps) => {
  // An absent `tapped` counts as false, so the first tap then reports true.
  const [toggled, setToggled] = useState(Boolean(tapped));
  const toggle = () => {
    setToggled(!toggled);
    onPress(!toggled);
  };
  const colours = tapped === true ? GRADIENT : PLAIN;
  return (
    <Touch aria-selected={tapped === true} onPress={toggle} hitSlop={TOUCH_AREA}>
      <LinearGradient colors={colours} start={START} end={END} style={[styles.box, style]}>
        <PlainText style={styles.text}>{text || ' '}</PlainText>
      </LinearGradient>
    </Touch>
  );
};

const GRADIENT = [COLOR_POWERBLUE, shade.accent] as const;
/**
 * Two equal stops give an even colour, so both states can use the same `LinearGradient`.
 */
const PLAIN = [COLOR_BORDER, COLOR_BORDER] as const;
const START = { x: 0, y: 0.5 };
const END = { x: 1, y: 0.3 };
/**
 * Makes the default box of 50 by 25 respond over 54 by 45.
 */
const TOUCH_AREA = { top: 10, bottom: 10, left: 2, right: 2 };

const styles = StyleSheet.create({
  box: {
    width: 50,
    height: 25,
    borderRadius: 3,
    paddingHorizontal: 10,
    paddingVertical: 5,
    alignItems: 'center',
    justifyContent: 'center',
    ...raised,
  },
  text: { color: 'white', fontWeight: 'bold', fontSize: 14, textAlign: 'center' },
});
