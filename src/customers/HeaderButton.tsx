/*
 * Gives `IconButton` one size and width for all header actions.
 */
import { IconButton } from '@/widgets/IconButton';
import { shade, TOUCH } from '@/widgets/theme';

interface HeaderButtonProps {
  /**
   * Read by screen readers only; the button displays just the icon.
   */
  label: string;
  icon: string;
  family?: string;
  /**
   * Greys the icon as well as blocking presses.
   */
  disabled?: boolean;
  onPress: () => void;
}

/** An action in the header of a screen about customers. */
export const HeaderButton = ({ label, icon, family, disabled = false, onPress }: HeaderButtonProps) => (
  <IconButton
    aria-label={label}
    name={icon}
    iconType={family}
    size={22}
    width={TOUCH}
    color={disabled ? shade.line : shade.ink}
    disabled={disabled}
    onClick={onPress}
  />
);
