import type { ColorValue } from 'react-native';
import type { AnyIconName } from '@/foundation/iconNames';
import { IconButton } from './IconButton';
import { shade } from './theme';

interface HeaderIconProps {
  name: AnyIconName;
  iconType?: string;
  /** Needed for screen readers when the icon alone doesn't describe the action. */
  label?: string;
  /** Set only if the colour has a meaning. */
  color?: ColorValue;
  disabled?: boolean;
  onPress: () => unknown;
  onLongPress?: () => void;
}

/** Wide enough to tap, while four icons still leave room for a title on small phones. */
const WIDTH = 44;

/** A button in the header of a screen. */
export const HeaderIcon = ({ label, color = shade.ink, onPress, onLongPress, ...icon }: HeaderIconProps) => (
  <IconButton
    {...icon}
    {...(label && { 'aria-label': label })}
    size={24}
    width={WIDTH}
    color={color}
    style={icon.disabled && { opacity: 0.5 }}
    onClick={onPress}
    onLongClick={onLongPress}
  />
);
