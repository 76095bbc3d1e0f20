import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { EmptyState } from '@/widgets/EmptyState';
import { PdfView } from '@/widgets/PdfView';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { pdfText } from './pdfTexts';

interface PdfPagesProps {
  path: string | undefined;
  state: 'making' | 'made' | 'failed';
  onRetry: () => unknown;
}

/** A PDF that is being made, then its pages; or that it failed, and a way to try again. */
export const PdfPages = ({ path, state, onRetry }: PdfPagesProps) => {
  const texts = useTexts();
  if (state === 'made' && path) return <PdfView key={path} link={path} style={styles.fill} />;
  return (
    <View aria-busy={state === 'making'} style={[styles.fill, styles.centred]}>
      {state === 'failed' ? (
        <EmptyState
          icon="error-outline"
          text={pdfText('not_made')}
          action={{ text: texts.retry, onPress: onRetry }}
        />
      ) : (
        <ActivityIndicator size="large" color={shade.accent} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  fill: { flex: 1 },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
