/*
 * Draws the download bar from the values of `useInstantInventory`, which the drawer passes in; it
 * keeps no download state itself.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface InstantInventoryProps {
  /**
   * Shows the spinner and marks the bar as busy, but does not block presses. The hook's `download`
   * ignores a press while another download is running.
   */
  isRunning: boolean;
  /** When the products were last downloaded. */
  updated: string;
  download: () => void;
}

/** A button that downloads the current stock. */
export const InstantInventory = ({ isRunning, updated, download }: InstantInventoryProps) => {
  const texts = useTexts();
  return (
    <Touch aria-busy={isRunning} onPress={download} style={styles.bar}>
      <View style={styles.icon}>
        <Icon name="clock-fast" family="material-community" size={20} color={shade.accent} />
      </View>
      <View style={styles.texts}>
        <PlainText style={styles.title}>{texts.ins_inv}</PlainText>
        <PlainText style={styles.updated}>{updated}</PlainText>
      </View>
      {isRunning && <ActivityIndicator size="small" color={shade.accent} />}
    </Touch>
  );
};

/**
 * The left padding, the gap and the 32-wide icon box equal those of `MenuRow`, so the title lines
 * up with the menu's labels. `texts` takes the free width, which puts the spinner at the right
 * edge.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingLeft: space.s,
    paddingRight: space.m,
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
  icon: { width: 32, alignItems: 'center' },
  texts: { flex: 1 },
  title: { ...type.body, color: shade.ink },
  updated: { ...type.small, color: shade.quiet },
});
