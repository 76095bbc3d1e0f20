/*
 * Draws a round button above the bottom inset and locks it from the tap until the promise of
 * `onPress` settles, so two pictures can't overlap.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Touch } from '../Touch';
import { space } from '../theme';
import { useInsets } from '../useInsets';

interface ShutterProps {
  label: string;
  onPress: () => Promise<void>;
}

/** The shutter button; ignores taps while a picture is being taken. */
export const Shutter = ({ label, onPress }: ShutterProps) => {
  const { bottom } = useInsets();
  const [isTaking, setIsTaking] = useState(false);
  const press = () => {
    setIsTaking(true);
    // Unlocks after a failure too. `finally` passes a rejection on, so `onPress` should handle its
    // own errors.
    onPress().finally(() => setIsTaking(false));
  };
  return (
    <Touch
      aria-label={label}
      disabled={isTaking}
      onPress={press}
      style={[styles.ring, { bottom: bottom + space.l }, isTaking && styles.taking]}
    />
  );
};

const styles = StyleSheet.create({
  ring: {
    position: 'absolute',
    alignSelf: 'center',
    width: 76,
    height: 76,
    borderRadius: 38,
    borderWidth: 6,
    borderColor: 'rgba(0, 0, 0, 0.35)',
    backgroundColor: 'white',
  },
  taking: { opacity: 0.4 },
});
