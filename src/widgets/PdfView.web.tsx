import { StyleSheet, View } from 'react-native';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { EmptyState } from './EmptyState';
import type { PdfViewProps } from './PdfView';
import { WebPage } from './WebPage';

const own = {
  en: { open: 'Open PDF', opens_apart: 'Your PDF is ready.' },
  zh: { open: '打开 PDF', opens_apart: 'PDF 已准备好。' },
} as const;

/** The pages of a PDF document, in the browser's own viewer without its tools. Most phones show them in a window of their own. */
export const PdfView = ({ link, style }: PdfViewProps) => {
  if (navigator.pdfViewerEnabled) return <WebPage source={{ uri: `${link}#toolbar=0` }} style={style} />;
  const texts = inCurrentLanguage(own);
  return (
    <View style={[styles.centred, style]}>
      <EmptyState
        icon="picture-as-pdf"
        text={texts.opens_apart}
        action={{ text: texts.open, onPress: () => window.open(link, '_blank') }}
      />
    </View>
  );
};

const styles = StyleSheet.create({ centred: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
