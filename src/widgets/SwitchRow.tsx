import { StyleSheet, View } from 'react-native';
import { ListRow } from './ListRow';
import { Toggle } from './Toggle';

interface SwitchRowProps {
  title: string;
  subtitle?: string;
  value: boolean;
  onChange: (value: boolean) => void;
}

/** A row with a switch at its end; a tap anywhere in it switches. */
export const SwitchRow = ({ title, subtitle, value, onChange }: SwitchRowProps) => (
  <ListRow
    title={title}
    subtitle={subtitle}
    isOn={value}
    onPress={() => onChange(!value)}
    end={
      <View aria-hidden style={styles.untouched}>
        <Toggle value={value} />
      </View>
    }
  />
);

const styles = StyleSheet.create({ untouched: { pointerEvents: 'none' } });
