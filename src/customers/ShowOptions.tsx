import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/widgets/ListRow';
import { Toggle } from '@/widgets/Toggle';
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
      <ListRow
        key={part}
        title={labels[part]}
        onPress={() => onShow(part, !shown[part])}
        end={
          <View aria-hidden style={styles.untouched}>
            <Toggle value={shown[part]} />
          </View>
        }
      />
    ))}
  </View>
);

const styles = StyleSheet.create({ untouched: { pointerEvents: 'none' } });
