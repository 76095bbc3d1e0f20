import { StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { shade } from '@/widgets/theme';

interface ChoiceRowProps {
  title: string;
  subtitle?: string;
  isChosen: boolean;
  /** The mark stands before the texts; something else follows them. */
  isMarkedFirst?: boolean;
  /** Left out where it can't be chosen. */
  onPress?: () => void;
}

/** One of several of which one holds. */
export const ChoiceRow = ({ title, subtitle, isChosen, isMarkedFirst = false, onPress }: ChoiceRowProps) => {
  const mark = (
    <Icon
      name={isChosen ? 'radio-button-checked' : 'radio-button-unchecked'}
      size={24}
      color={isChosen ? shade.accent : shade.quiet}
    />
  );
  return (
    <View style={!onPress && styles.off}>
      <ListRow
        title={title}
        subtitle={subtitle}
        selected={isChosen}
        start={isMarkedFirst && mark}
        end={!isMarkedFirst && mark}
        onPress={onPress}
      />
    </View>
  );
};

const styles = StyleSheet.create({ off: { opacity: 0.5 } });
