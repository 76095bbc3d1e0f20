import { View } from 'react-native';
import { NotBuilt } from '@/shell/navigation/NotBuilt';
import type { UnitLength } from '../pricing/calculators';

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
