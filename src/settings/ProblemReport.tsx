/*
 * Shows the reported lines in a modal as selectable text, with a button that copies them all. The
 * button is left out when there is nothing to copy, and a short text takes the place of the lines.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { notify } from '@/foundation/messages';
import { copyText } from '@/platform/clipboard';
import { reportedLines } from '@/platform/report';
import { Button } from '@/widgets/Button';
import { errorTexts } from '@/widgets/errorTexts';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space, type } from '@/widgets/theme';

interface ProblemReportProps {
  open: boolean;
  onClose: () => void;
}

/** Recent errors for support calls, latest first. They can be copied. */
export const ProblemReport = ({ open, onClose }: ProblemReportProps) => {
  const texts = errorTexts();
  // The lines are read only while the modal is open. `reverse` works in place, so it gets a copy
  // and the reported list keeps its order.
  const lines = open ? [...reportedLines()].reverse() : [];
  const copy = async () => {
    // The message appears only if copying succeeded. Copied lines are separated by one line break,
    // those on the screen by two.
    if (await copyText(lines.join('\n'))) notify(texts.copied);
  };
  return (
    <ScreenModal open={open} title={texts.report} onClose={onClose}>
      <ScrollView style={styles.lines} contentContainerStyle={styles.content}>
        <PlainText selectable style={styles.text}>
          {lines.join('\n\n') || texts.nothing}
        </PlainText>
      </ScrollView>
      {lines.length > 0 && (
        <View style={styles.foot}>
          <Button text={texts.copy} icon="content-copy" onPress={copy} />
        </View>
      )}
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  lines: { flex: 1 },
  content: { padding: space.m },
  text: { ...type.small, color: shade.ink },
  foot: { padding: space.m, borderTopWidth: 1, borderTopColor: shade.line },
});
