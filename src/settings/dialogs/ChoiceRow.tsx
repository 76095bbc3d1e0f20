/*
 * Draws a list row with a radio mark before or after its texts. It keeps no state: the caller
 * passes `isChosen` and changes it in response to `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { shade } from '@/widgets/theme';

interface ChoiceRowProps {
  title: string;
  subtitle?: string;
  isChosen: boolean;
  /** Shows the mark before the texts. */
  isMarkedFirst?: boolean;
  /** Without it, the row is disabled. */
  onPress?: () => void;
}

/** A row with a radio button. */
export const ChoiceRow = ({ title, subtitle, isChosen, isMarkedFirst = false, onPress }: ChoiceRowProps) => {
  // Built once for both positions; `isMarkedFirst` decides which slot gets it, and the other slot
  // receives `false`.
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
