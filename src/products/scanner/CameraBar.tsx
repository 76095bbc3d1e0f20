/*
 * Draws a row of buttons over the scanning screen, in one of two looks. The back button leaves
 * through the navigation, while the second button is left entirely to the caller, which supplies
 * its icon, label and action.
 */
import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { useScreen } from '@/navigation/useScreen';
import { IconButton } from '@/widgets/IconButton';
import { LightStatusBar } from '@/widgets/LightStatusBar';
import { space, TOUCH } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { useTexts } from '@/widgets/useTexts';

interface CameraBarProps {
  isLight?: boolean;
  /**
   * Without an icon the second button is left out, even if a label or onPress is given.
   */
  icon?: IconName<'material-community'>;
  label?: string;
  onPress?: () => void;
}

/** The controls over the camera picture: a back button and one option. */
export const CameraBar = ({ isLight = false, icon, label, onPress }: CameraBarProps) => {
  const texts = useTexts();
  const { goBack } = useScreen();
  const { top } = useInsets();
  // Shared by both buttons so that they match. On the dark picture the icons are white on a
  // translucent disc; on a light background they are black without one.
  const look = {
    size: 26,
    width: TOUCH,
    color: isLight ? 'black' : 'white',
    style: [styles.button, !isLight && styles.onPicture],
  };
  return (
    <View style={[styles.bar, { paddingTop: top + space.s }]}>
      {!isLight && <LightStatusBar />}
      <IconButton {...look} name="arrow-back" aria-label={texts.back} onClick={goBack} />
      {icon && (
        <IconButton
          {...look}
          name={icon}
          iconType="material-community"
          aria-label={label}
          onClick={onPress}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: space.s },
  button: { borderRadius: TOUCH / 2 },
  onPicture: { backgroundColor: 'rgba(0, 0, 0, 0.45)' },
});
