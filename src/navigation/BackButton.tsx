/*
 * Callers choose only the handler, `role` and `aria-label`. The fixed props follow the spread, so
 * they win over anything passed in `others`.
 */
import { IconButton } from '@/widgets/IconButton';
import type { TouchProps } from '@/widgets/Touch';
import { shade, TOUCH } from '@/widgets/theme';

interface BackButtonProps extends Pick<TouchProps, 'role' | 'aria-label'> {
  onPress: () => unknown;
}

/** The back button in the header. */
export const BackButton = ({ onPress, ...others }: BackButtonProps) => (
  <IconButton {...others} name="arrow-back" size={26} width={TOUCH} color={shade.ink} onClick={onPress} />
);
