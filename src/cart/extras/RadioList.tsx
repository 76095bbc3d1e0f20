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

/** A short list with a single choice. */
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
