import { StyleSheet, View } from 'react-native';
import { EmptyState } from '@/widgets/EmptyState';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { frameText } from './frameTexts';

/** Stands in for a screen that is still to be built; its title is in the header. */
export const NotBuilt = () => (
  <View style={styles.page}>
    <EmptyState icon="construction" text={frameText(useTexts(), 'frame_not_built')} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: shade.paper },
});
