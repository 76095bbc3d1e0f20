/*
 * Shows one attached photo whole in a modal, with a delete button among the modal's actions. It
 * keeps no state and leaves closing and deleting to the parent.
 */
import { Image, StyleSheet } from 'react-native';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { companyDB } from '@/storage/files/companyDB';
import { shownContent, uploadContent } from '@/storage/readers/uploads';
import { IconButton } from '@/widgets/IconButton';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, TOUCH } from '@/widgets/theme';
import { photoTexts } from './photoTexts';
import type { AttachedPhoto } from './useAttachments';

interface AttachmentPreviewProps {
  photo: AttachedPhoto;
  onClose: () => void;
  /**
   * Called on the first tap, without a question to the user. The parent has to remove the photo
   * and also unmount the preview.
   */
  onDelete: () => void;
}

export const AttachmentPreview = ({ photo, onClose, onDelete }: AttachmentPreviewProps) => {
  const { upload_filename, content } = photo;
  // A photo that carries its own content is shown from that; otherwise the content is looked up in
  // the company database by file name.
  const uri = content === undefined ? uploadContent(companyDB(), upload_filename) : shownContent(content);
  return (
    <ScreenModal
      open
      title={inCurrentLanguage(photoTexts).preview}
      onClose={onClose}
      actions={<IconButton name="delete" size={24} width={TOUCH} color={shade.danger} onClick={onDelete} />}
    >
      <Image source={{ uri }} resizeMode="contain" style={styles.photo} />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({ photo: { flex: 1, backgroundColor: 'black' } });
