/*
 * Draws the two views that the starter screens switch between: a summary of the questions and a
 * list of names for one of them. Neither keeps state. The caller passes the current choice,
 * receives the presses and renders again with the new values.
 */
import { StyleSheet, View } from 'react-native';
import { COLOR_CS } from '@/foundation/constants/colours';
import { DataList } from '@/widgets/DataList';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';

/** The two pages of the starter screens. */

interface Choice {
  /**
   * Also the React key of the row, so two choices must not share a label.
   */
  label: string;
  /**
   * Empty while nothing is chosen.
   */
  chosen: string;
  onPress: () => void;
}

/** The open questions, each with the current choice. */
export const Summary = ({ choices }: { choices: readonly Choice[] }) => (
  <View>
    {choices.map(({ label, chosen, onPress }) => (
      <ListRow
        key={label}
        title={label}
        subtitle={chosen}
        end={<Icon name="chevron-right" size={24} color={shade.quiet} />}
        onPress={onPress}
      />
    ))}
  </View>
);

interface NameListProps {
  names: readonly string[];
  /** The index of the chosen name. */
  chosen: number;
  /**
   * Gets the position and not the name, so the caller can look up its own data, such as a
   * warehouse code, in a list of the same order.
   */
  onChoose: (index: number) => void;
}

/**
 * Rows are keyed by index because names may repeat. With `chosen` at -1, no row is highlighted.
 */
export const NameList = ({ names, chosen, onChoose }: NameListProps) => (
  <DataList
    rows={names.map((name, index) => ({ name, index }))}
    keyOf={({ index }) => String(index)}
    renderRow={({ name, index }) => (
      <Touch
        aria-selected={index === chosen}
        onPress={() => onChoose(index)}
        style={[styles.row, index === chosen && styles.chosenRow]}
      >
        <PlainText style={[styles.name, index === chosen && styles.chosenName]}>{name}</PlainText>
      </Touch>
    )}
  />
);

/**
 * In a style array the later entry wins, so `chosenRow` and `chosenName` hold just what differs
 * from the plain row.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  chosenRow: { backgroundColor: COLOR_CS },
  name: { ...type.body, color: shade.ink },
  chosenName: { color: 'white', fontWeight: '600' },
});
