import { StyleSheet, View } from 'react-native';
import { EmptyState } from '@/widgets/EmptyState';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { type FrameText, frameText } from './frameTexts';

interface NotBuiltProps {
  text?: FrameText;
}

/** Stands in for a screen that is still to be built; its title is in the header. */
export const NotBuilt = ({ text = 'frame_not_built' }: NotBuiltProps) => (
  <View style={styles.page}>
    <EmptyState icon="construction" text={frameText(useTexts(), text)} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: shade.paper },
});
