import { StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { shade } from '@/widgets/theme';

interface ChoiceRowProps {
  title: string;
  subtitle?: string;
  isChosen: boolean;
  /** Left out where it can't be chosen. */
  onPress?: () => void;
}

/** One of several of which one holds. */
export const ChoiceRow = ({ title, subtitle, isChosen, onPress }: ChoiceRowProps) => (
  <View style={!onPress && styles.off}>
    <ListRow
      title={title}
      subtitle={subtitle}
      selected={isChosen}
      end={
        <Icon
          name={isChosen ? 'radio-button-checked' : 'radio-button-unchecked'}
          size={24}
          color={isChosen ? shade.accent : shade.quiet}
        />
      }
      onPress={onPress}
    />
  </View>
);

const styles = StyleSheet.create({ off: { opacity: 0.5 } });
