import { Keyboard, StyleSheet } from 'react-native';
import { IconButton } from '@/widgets/IconButton';
import { TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { frameText } from './frameTexts';
import { openDrawer } from './go';

/** The menu button in the header. */
export const DrawerButton = () => (
  <IconButton
    name="menu"
    aria-label={frameText(useTexts(), 'frame_menu')}
    size={27}
    alignment="flex-start"
    hitSlop={{ top: 15, bottom: 15, left: 15, right: 15 }}
    style={styles.button}
    onClick={() => {
      openDrawer();
      Keyboard.dismiss();
    }}
  />
);

/** The touch area is twice as wide as a normal button; its end may overlap the title. */
const WIDTH = 100;

const styles = StyleSheet.create({
  button: { width: WIDTH, marginRight: TOUCH - WIDTH, height: 40, paddingLeft: 10 },
});
