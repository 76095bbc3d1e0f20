import { StyleSheet, View } from 'react-native';
import { deleteFile } from '@/platform/files';
import { useHeader } from '@/shell/navigation/useHeader';
import { useOnLeaving } from '@/shell/navigation/useOnLeaving';
import { useScreen } from '@/shell/navigation/useScreen';
import { PdfView } from '@/widgets/PdfView';
import { ShareButton } from './ShareButton';

export interface PDFViewerParams {
  /** Of a file that nobody else needs: it is deleted when the viewer is closed. */
  pdfPath: string;
}

/** Shows a finished PDF, to read and to share. `openPdf` makes one and opens it here. */
export const PDFViewer = () => {
  const { getParam } = useScreen<PDFViewerParams>();
  const path = getParam('pdfPath', '');
  useHeader({ right: <ShareButton path={path} /> });
  useOnLeaving(() => deleteFile(path));
  return <View style={styles.screen}>{path !== '' && <PdfView link={path} />}</View>;
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
