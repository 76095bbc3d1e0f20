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
  /** Of a file that nobody else needs: it is deleted when the viewer is closed. */
  pdfPath: string;
  /** Lets the customer sign the statement that `html` holds, and sends it to the office. */
  sign?: boolean;
  html?: string;
  data?: SignedPeriod;
  /** Runs when the signed statement has arrived. */
  onGoBack?: () => void;
}

declare module '@/navigation/params' {
  interface ScreenParams {
    PDFViewer: PDFViewerParams;
  }
}

/** Shows a finished PDF, to read and to share. `openPdf` makes one and opens it here. */
export const PDFViewer = () => {
  const { getParam, goBack } = useScreen<'PDFViewer'>();
  const path = getParam('pdfPath', '');
  useHeader({ right: <ShareButton path={path} /> });
  useOnLeaving(() => deleteFile(path));

  const period = getParam('data');
  if (getParam('sign') && period) {
    const leave = () => {
      getParam('onGoBack')?.();
      goBack();
    };
    return <SignStatement path={path} html={getParam('html', '')} period={period} onSent={leave} />;
  }
  return <View style={styles.screen}>{path !== '' && <PdfView link={path} />}</View>;
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
