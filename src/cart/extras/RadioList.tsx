/*
 * Renders choices as radio buttons without keeping the selection: a press reports the key, and the
 * mark moves once the parent passes a new `chosen`.
 */
import { StyleSheet, View } from 'react-native';
import { RadioButton } from '@/widgets/RadioButton';
import { TOUCH } from '@/widgets/theme';

interface Choice {
  /**
   * Identifies the choice to React and in the comparison with `chosen`, so it must be unique
   * within the list.
   */
  readonly key: string;
  readonly title: string;
  readonly subtitle?: string;
}

interface RadioListProps {
  choices: readonly Choice[];
  /**
   * If it matches no key, as an empty string usually does, no button is marked.
   */
  chosen: string;
  onChoose: (key: string) => void;
}

/** A short list with a single choice. */
export const RadioList = ({ choices, chosen, onChoose }: RadioListProps) => (
  <View role="radiogroup">
    {choices.map(({ key, title, subtitle }) => (
      <RadioButton
        key={key}
        text={title}
        subtitle={subtitle}
        active={key === chosen}
        click={() => onChoose(key)}
        style={styles.row}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({ row: { minHeight: TOUCH } });
