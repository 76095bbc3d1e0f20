import { View } from 'react-native';
import { SwitchRow } from '@/widgets/SwitchRow';
import type { Shown } from './useShown';

interface ShowOptionsProps {
  labels: Readonly<Record<keyof Shown, string>>;
  shown: Shown;
  onShow: (part: keyof Shown, isShown: boolean) => void;
}

const PARTS = ['attendant', 'billing', 'shipping'] as const;

/** What the rows of a list are to show. */
export const ShowOptions = ({ labels, shown, onShow }: ShowOptionsProps) => (
  <View>
    {PARTS.map((part) => (
      <SwitchRow
        key={part}
        title={labels[part]}
        value={shown[part]}
        onChange={(isShown) => onShow(part, isShown)}
      />
    ))}
  </View>
);
