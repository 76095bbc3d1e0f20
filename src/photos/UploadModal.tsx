/*
 * Opens a stored upload over the whole screen: a photo as a zoomable image straight from its
 * content, a PDF through a file made for the viewer. The content is read by file name when the
 * modal mounts and then kept in state. Closing and deleting are left to the parent.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { PdfPages } from '@/output/pdf/PdfPages';
import { deleteFile, fileOfBase64 } from '@/platform/files';
import { report } from '@/platform/report';
import { companyDB } from '@/storage/files/companyDB';
import { type ListedUpload, uploadContent } from '@/storage/readers/uploads';
import { BarButton } from '@/widgets/ModalTopBar';
import { PlainText } from '@/widgets/PlainText';
import { ZoomArea } from '@/widgets/pictures/ZoomArea';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { isPdf } from './PhotoTile';

interface UploadModalProps {
  /**
   * Has to stay the same upload while the modal is mounted: the content is read once, so another
   * one would get its own title but the old picture.
   */
  upload: ListedUpload;
  onClose: () => void;
  onDelete: () => void;
}

/** Height of the title and remark. */
const BARS = 160;

/** The PDF viewer needs a file, which is deleted on unmount. */
const PdfUpload = ({ name, content }: { name: string; content: string }) => {
  // Stays undefined until the file is written; if that fails, hasFailed tells PdfPages so.
  const [path, setPath] = useState<string>();
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => {
    // Cuts a data URL down to what follows its first comma: "data:application/pdf;base64,AAAA"
    // becomes "AAAA". Content without such a prefix passes unchanged.
    const file = fileOfBase64(content.replace(/^data:.*?,/, ''), name, 'application/pdf');
    file.then(setPath).catch((error) => {
      report(error, 'showing a PDF');
      setHasFailed(true);
    });
    // Deletion hangs on the promise and not on `path`, so a file that is finished only after
    // unmounting is deleted too. A failed write was already reported above, so the error is
    // dropped here.
    return () => {
      file.then(deleteFile).catch(() => {});
    };
  }, [name, content]);
  return <PdfPages path={path} hasFailed={hasFailed} />;
};

/** A full-screen view of a photo or PDF with its remark and date. */
export const UploadModal = ({ upload, onClose, onDelete }: UploadModalProps) => {
  const texts = useTexts();
  const { upload_filename, upload_type_name, upload_remark, taken_date } = upload;
  // The image gets an explicit size that follows the window; a height of 800 leaves 640 for the
  // picture.
  const { width, height } = useWindowDimensions();
  // The initialiser runs on the first render, so later ones, such as after turning the device,
  // don't read the database again.
  const [content] = useState(() => uploadContent(companyDB(), upload_filename));
  return (
    <ScreenModal
      open
      title={upload_type_name}
      onClose={onClose}
      actions={<BarButton text={texts.delete.toUpperCase()} onPress={onDelete} />}
    >
      {isPdf(upload_filename) ? (
        <PdfUpload name={upload_filename} content={content} />
      ) : (
        <View style={styles.dark}>
          <ZoomArea style={styles.fill}>
            <Image source={{ uri: content }} resizeMode="contain" style={{ width, height: height - BARS }} />
          </ZoomArea>
        </View>
      )}
      <View style={styles.band}>
        {upload_remark ? <PlainText style={styles.remark}>{upload_remark}</PlainText> : null}
        <PlainText style={styles.time}>{shownDate(taken_date)}</PlainText>
      </View>
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  fill: { flex: 1 },
  dark: { flex: 1, backgroundColor: 'black' },
  band: { gap: space.xs, padding: space.m, backgroundColor: shade.paper },
  remark: { ...type.body, color: shade.ink },
  time: { ...type.small, color: shade.quiet },
});
