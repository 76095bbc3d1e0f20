import type { ColorValue } from 'react-native';
import { IconButton } from './IconButton';
import { shade } from './theme';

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

/** Thumbs need no more, and beside four of them a small phone still has room for a title. */
const WIDTH = 44;

/** An action in the header of a screen. */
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
