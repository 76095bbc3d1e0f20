import { StyleSheet, View } from 'react-native';
import { useHeader } from '@/navigation/useHeader';
import { useOnLeaving } from '@/navigation/useOnLeaving';
import { useScreen } from '@/navigation/useScreen';
import { deleteFile } from '@/platform/files';
import { PdfView } from '@/widgets/PdfView';
import { ShareButton } from './ShareButton';
import { SignStatement } from './SignStatement';
import type { SignedPeriod } from './signedStatement';

export interface PDFViewerParams {
  /** The viewer deletes this file when it closes. */
  pdfPath: string;
  /** Lets the customer sign the statement in `html`, and sends it to the back office. */
  sign?: boolean;
  html?: string;
  data?: SignedPeriod;
  /** Called once the signed statement was sent. */
  onGoBack?: () => void;
}

declare module '@/navigation/params' {
  interface ScreenParams {
    PDFViewer: PDFViewerParams;
  }
}

/** Shows a finished PDF, with a button to share it. `openPdf` makes one and opens it here. */
export const PDFViewer = () => {
  const { getParam } = useScreen<'PDFViewer'>();
  const path = getParam('pdfPath', '');
  useHeader({ right: <ShareButton path={path} /> });
  useOnLeaving(() => deleteFile(path));

  const period = getParam('data');
  if (getParam('sign') && period) {
    const html = getParam('html', '');
    return <SignStatement path={path} html={html} period={period} onSent={getParam('onGoBack')} />;
  }
  return <View style={styles.screen}>{path !== '' && <PdfView link={path} />}</View>;
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
