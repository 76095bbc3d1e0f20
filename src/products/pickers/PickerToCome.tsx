import { View } from 'react-native';
import { NotBuilt } from '@/shell/navigation/NotBuilt';
import { IconButton } from '@/widgets/IconButton';

interface PickerToComeProps {
  readonly [property: string]: unknown;
  onDismiss?: () => void;
}

/** Stands in for a picker that is still to be built. */
export const PickerToCome = ({ onDismiss }: PickerToComeProps) => (
  <View style={{ flex: 1 }}>
    <NotBuilt />
    <IconButton name="chevron-left" onClick={onDismiss} />
  </View>
);
