import type { ReactNode } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { AboveKeyboard } from '../AboveKeyboard';
import { controlName } from '../controlNames';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { raised, shade } from '../theme';

interface PickerFrameProps {
  /** Without it, the back button is hidden. */
  onDismiss?: () => void;
  backColour?: ColorValue;
  children: ReactNode;
}

/** A page for picking something, with a back button near the thumb. The parent closes it. */
export const PickerFrame = ({ onDismiss, backColour = 'coral', children }: PickerFrameProps) => (
  <AboveKeyboard>
    <View style={styles.page}>
      {children}
      {onDismiss && (
        <Touch
          aria-label={controlName('back')}
          onPress={onDismiss}
          hitSlop={BACK_AREA}
          style={[styles.back, { backgroundColor: backColour }]}
        >
          <Icon name="chevron-left" size={22} color="white" />
        </Touch>
      )}
    </View>
  </AboveKeyboard>
);

/** Bottom padding of a list, to keep its last row above the back button. */
export const ABOVE_BACK = 80;

const BACK_AREA = { top: 8, bottom: 8, left: 8, right: 8 };

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  back: {
    position: 'absolute',
    bottom: 25,
    right: 20,
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    ...raised,
  },
});
