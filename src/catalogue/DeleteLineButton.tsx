import { HeaderIcon } from '@/widgets/HeaderIcon';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/** In the header of a screen that changes a line. */
export const DeleteLineButton = ({ onPress }: { onPress: () => void }) => (
  <HeaderIcon name="delete" label={useTexts().delete} color={shade.danger} onPress={onPress} />
);
