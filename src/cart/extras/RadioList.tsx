import { View } from 'react-native';
import { ListRow } from '@/widgets/ListRow';

interface Choice {
  readonly key: string;
  readonly title: string;
  readonly subtitle?: string;
}

interface RadioListProps {
  choices: readonly Choice[];
  chosen: string;
  onChoose: (key: string) => void;
}

/** A few things of which one is chosen. */
export const RadioList = ({ choices, chosen, onChoose }: RadioListProps) => (
  <View>
    {choices.map(({ key, title, subtitle }) => (
      <ListRow
        key={key}
        title={title}
        subtitle={subtitle}
        start={key === chosen ? 'radio-button-checked' : 'radio-button-unchecked'}
        selected={key === chosen}
        onPress={() => onChoose(key)}
      />
    ))}
  </View>
);
