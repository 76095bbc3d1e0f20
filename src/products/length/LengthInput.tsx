import { View } from 'react-native';
import type { UnitLength } from '@/foundation/length/unitLength';
import { NotBuilt } from '@/shell/navigation/NotBuilt';

interface LengthInputProps {
  preset: UnitLength;
  quantity: string;
  onConfirm: (length: UnitLength) => void;
  onClear: () => void;
}

export const LengthInput = (_props: LengthInputProps) => (
  <View style={{ height: 160 }}>
    <NotBuilt />
  </View>
);
