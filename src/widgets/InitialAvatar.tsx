/*
 * Shows the first character of a text in upper case on a gradient. Splitting by code points keeps
 * an emoji whole, and an empty text leaves the circle blank.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { COLOR_BLUE, COLOR_POWERBLUE } from '@/foundation/constants/colours';
import { PlainText } from './PlainText';

interface InitialAvatarProps {
  text?: string;
  size?: number;
  textSize?: number;
}

/** Placeholder for a person without a picture. */
export const InitialAvatar = ({ text = '', size = 60, textSize = 25 }: InitialAvatarProps) => (
  <LinearGradient
    colors={COLOURS}
    start={START}
    end={END}
    style={[styles.circle, { width: size, height: size }]}
  >
    <PlainText style={[styles.letter, { fontSize: textSize }]}>{[...text][0]?.toUpperCase() ?? ''}</PlainText>
  </LinearGradient>
);

const COLOURS = [COLOR_POWERBLUE, COLOR_BLUE] as const;
/**
 * Start and end are fractions of the box: the gradient runs from left to right and rises slightly.
 */
const START = { x: 0, y: 0.5 };
const END = { x: 1, y: 0.3 };

/**
 * The fixed radius gives a full circle for sizes up to 80.
 */
const styles = StyleSheet.create({
  circle: { borderRadius: 40, alignItems: 'center', justifyContent: 'center' },
  letter: { color: 'white', fontWeight: 'bold' },
});
