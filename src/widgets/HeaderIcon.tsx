import type { ColorValue } from 'react-native';
import { IconButton } from './IconButton';
import { shade, TOUCH } from './theme';

interface HeaderIconProps {
  name: string;
  iconType?: string;
  /** For screen readers, where the icon alone doesn't say what it does here. */
  label?: string;
  /** When it tells something, too. */
  color?: ColorValue;
  disabled?: boolean;
  onPress: () => unknown;
  onLongPress?: () => void;
}

/** An action in the header of a screen. */
export const HeaderIcon = ({ label, color = shade.ink, onPress, onLongPress, ...icon }: HeaderIconProps) => (
  <IconButton
    {...icon}
    {...(label && { 'aria-label': label })}
    size={24}
    width={TOUCH}
    color={color}
    style={icon.disabled && { opacity: 0.5 }}
    onClick={onPress}
    onLongClick={onLongPress}
  />
);
