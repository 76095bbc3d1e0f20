/*
 * Draws three sides of which one is marked as current, and reports presses to its parent. It keeps
 * no position itself: the mark moves only when the parent passes a new one. This lets the parent
 * ask or check something first and leave the switch where it was.
 */
import { StyleSheet } from 'react-native';
import { visitText } from '@/fieldwork/visitTexts';
import { COLOR_RED } from '@/foundation/constants/colours';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';

export const POSITION = { in: 0, check: 1, out: 2 } as const;

export type Position = (typeof POSITION)[keyof typeof POSITION];

/**
 * The order here is the order on the screen. The current side is found by its position value, not
 * its index. The name is both the React key and the key of the visible text, so it must be one
 * that visitText accepts.
 */
const SIDES = [
  { position: POSITION.in, name: 'in', colour: '#00e676', ink: shade.ink },
  { position: POSITION.check, name: 'check', colour: shade.accent, ink: 'white' },
  { position: POSITION.out, name: 'out', colour: COLOR_RED, ink: 'white' },
] as const;

interface VisitSwitchProps {
  position: Position;
  onPress: (position: Position) => void;
}

/** The switch for checking in and out. Its middle position is neutral. */
export const VisitSwitch = ({ position: current, onPress }: VisitSwitchProps) => (
  <ScreenFooter role="radiogroup" style={styles.bar}>
    {SIDES.map(({ position, name, colour, ink }) => {
      // Only the current side gets its own colour and ink. Pressing it again still calls onPress.
      const isCurrent = position === current;
      return (
        <Touch
          key={name}
          role="radio"
          aria-checked={isCurrent}
          onPress={() => onPress(position)}
          style={[styles.side, isCurrent && { backgroundColor: colour }]}
        >
          <PlainText style={[styles.text, { color: isCurrent ? ink : shade.quiet }]}>
            {visitText(name)}
          </PlainText>
        </Touch>
      );
    })}
  </ScreenFooter>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    margin: space.s,
    padding: space.xs,
    borderRadius: corner.l,
    backgroundColor: shade.ground,
  },
  side: { flex: 1, height: 52, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  text: { ...type.title, fontWeight: '700' },
});
