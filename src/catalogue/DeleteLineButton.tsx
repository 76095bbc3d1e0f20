import { IconButton } from '@/widgets/IconButton';
import { shade, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/** In the header of a screen that changes a line. */
export const DeleteLineButton = ({ onPress }: { onPress: () => void }) => (
  <IconButton
    name="delete"
    aria-label={useTexts().delete}
    size={24}
    width={TOUCH}
    color={shade.danger}
    onClick={onPress}
  />
);
