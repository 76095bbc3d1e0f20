/*
 * Draws a pulsing button that asks for older sales, or a spinner in its place while they load. The
 * caller holds the busy state and does the loading.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { IconButton } from '@/widgets/IconButton';
import { Pulse } from '@/widgets/Pulse';
import { shade, TOUCH } from '@/widgets/theme';
import { infoText } from './infoTexts';

/** Loads older sales from the back office; shows a spinner meanwhile. */
export const ArchiveButton = ({ isBusy, onPress }: { isBusy: boolean; onPress: () => void }) => {
  // With the button gone, a second tap can't start another request meanwhile.
  if (isBusy) {
    return (
      <View style={styles.busy}>
        <ActivityIndicator size="small" color={shade.quiet} />
      </View>
    );
  }
  return (
    <Pulse size={1.1} beat={500}>
      <IconButton
        name="archive"
        aria-label={infoText('older')}
        size={26}
        width={TOUCH}
        color={shade.accent}
        onClick={onPress}
      />
    </Pulse>
  );
};

/**
 * As wide as the button, so the neighbours don't shift sideways when the two swap.
 */
const styles = StyleSheet.create({
  busy: { width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center' },
});
