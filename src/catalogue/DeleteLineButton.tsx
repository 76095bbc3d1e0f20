import { HeaderIcon } from '@/widgets/HeaderIcon';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/** A delete button for the headers of screens that edit a line. */
export const DeleteLineButton = ({ onPress }: { onPress: () => void }) => (
  <HeaderIcon name="delete" label={useTexts().delete} color={shade.danger} onPress={onPress} />
);
