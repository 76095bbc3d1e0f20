/*
 * A bar that repeats the search text with the number of lines found, and a button to clear it. It
 * keeps no state: the parent passes the count and reacts to onClear.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface SearchedForProps {
  /**
   * Spaces around it are dropped for display only: " tea " with 3 found reads "tea (3)" after the
   * label.
   */
  text: string;
  found: number;
  onClear: () => void;
}

/** Tells the user that only matching lines are shown, while the totals include all. */
export const SearchedFor = ({ text, found, onClear }: SearchedForProps) => {
  const texts = useTexts();
  return (
    <View style={styles.bar}>
      <PlainText numberOfLines={1} style={styles.text}>
        {`${texts.search}: ${text.trim()} (${found})`}
      </PlainText>
      <IconButton
        name="close"
        aria-label={texts.clear}
        size={20}
        width={TOUCH}
        color={shade.quiet}
        onClick={onClear}
      />
    </View>
  );
};

/**
 * The text takes the free width, which keeps the button at the end of the bar.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.m,
    backgroundColor: shade.ground,
  },
  text: { ...type.body, flex: 1, color: shade.ink },
});
