import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { EmptyState } from '@/widgets/EmptyState';
import { PdfView } from '@/widgets/PdfView';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { pdfText } from './pdfTexts';

interface PdfPagesProps {
  /** `undefined` while the PDF is being made. */
  path: string | undefined;
  hasFailed?: boolean;
  onRetry?: () => unknown;
}

/** The pages of a PDF, with a loading state and an error state that offers to try again. */
export const PdfPages = ({ path, hasFailed = false, onRetry = () => {} }: PdfPagesProps) => {
  const texts = useTexts();
  if (hasFailed) {
    return (
      <View style={styles.centred}>
        <EmptyState
          icon="error-outline"
          text={pdfText('not_made')}
          action={{ text: texts.retry, onPress: onRetry }}
        />
      </View>
    );
  }
  if (path) return <PdfView key={path} link={path} style={styles.fill} />;
  return (
    <View aria-busy style={styles.centred}>
      <ActivityIndicator size="large" color={shade.accent} />
    </View>
  );
};

const styles = StyleSheet.create({
  fill: { flex: 1 },
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
