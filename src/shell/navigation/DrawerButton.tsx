/*
 * Opens the drawer and puts the keyboard away in a single press; its label for screen readers
 * comes from the frame texts in the language in use.
 */
import { Keyboard } from 'react-native';
import { IconButton } from '@/widgets/IconButton';
import { useTexts } from '@/widgets/useTexts';
import { frameText } from './frameTexts';
import { openDrawer } from './go';

/** The menu button at the left of a header. */
export const DrawerButton = () => (
  <IconButton
    name="menu"
    aria-label={frameText(useTexts(), 'frame_menu')}
    size={27}
    alignment="flex-start"
    hitSlop={{ top: 15, bottom: 15, left: 15, right: 15 }}
    style={{ width: 100, height: 40, paddingLeft: 10 }}
    onClick={() => {
      openDrawer();
      Keyboard.dismiss();
    }}
  />
);
