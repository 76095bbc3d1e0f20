/*
 * Shows a customer's photos in a grid, previews one on tap and gives a type to those selected
 * among the untyped ones. The photos and the selection live in useAttachments; the screen itself
 * holds which photo is previewed, whether the type sheet is open and whether the user is leaving.
 * The back button doesn't go back at once: it sets isLeaving, an effect waits until no photo is
 * being added, and the result of photos.finish() then decides whether the screen closes.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FROM_GALLERY } from '@/foundation/constants/values';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { useScreen } from '@/navigation/useScreen';
import type { UploadOwner } from '@/storage/readers/uploads';
import { IconButton } from '@/widgets/IconButton';
import { BarButton, ModalTopBar } from '@/widgets/ModalTopBar';
import { shade } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { AttachmentPreview } from './AttachmentPreview';
import { AttachmentTile } from './AttachmentTile';
import { AttachmentTypeModal } from './AttachmentTypeModal';
import { PhotoSections } from './PhotoSections';
import { photoTexts } from './photoTexts';
import { type AttachedPhoto, UNTYPED, useAttachments } from './useAttachments';

/**
 * Merges this screen's route into the shared ScreenParams, so its parameters are declared beside
 * the code that reads them.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    Attachment: UploadOwner;
  }
}

const COLUMNS = 3;

/**
 * Photos that a customer adds to an order and sorts by type. They are saved when the customer leaves the
 * screen.
 */
export const Attachment = () => {
  const texts = useTexts();
  const own = inCurrentLanguage(photoTexts);
  const { top, bottom } = useInsets();
  const { getParam, navigate, goBack } = useScreen<'Attachment'>();
  const photos = useAttachments({ bind_id: getParam('bind_id'), bind_type: getParam('bind_type', '') });
  const [preview, setPreview] = useState<AttachedPhoto>();
  const [isArranging, setIsArranging] = useState(false);
  const [isLeaving, setLeaving] = useState(false);

  // A false result clears isLeaving, which keeps the user here and lets the back button start
  // another attempt. The effect below depends on finish, so its identity has to stay the same
  // between renders; otherwise finish could run again while canFinish is still true.
  const finish = useLatest(async () => {
    if (await photos.finish()) goBack();
    else setLeaving(false);
  });
  // If back is pressed while a photo is being added, this turns true when isAdding falls back to
  // false, and the effect finishes then. Without the wait, finish could run before that photo is
  // complete.
  const canFinish = isLeaving && !photos.isAdding;
  useEffect(() => {
    if (canFinish) finish();
  }, [canFinish, finish]);

  const openCamera = () => navigate('Camera', { toScanner: FROM_GALLERY, onGoBack: photos.addTaken });
  // UNTYPED marks the section of photos without a type and isn't meant for display, so it is
  // swapped for a text here. Comparisons elsewhere use the raw title.
  const labelOf = (title: string) => (title === UNTYPED ? own.no_title : title);
  const button = { size: 24, width: 44, color: shade.ink } as const;

  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <ModalTopBar
        title={isLeaving || photos.isAdding ? own.saving : texts.attachment}
        icon="arrow-back"
        onClose={() => setLeaving(true)}
      >
        <IconButton
          {...button}
          name="photo-library"
          aria-label={own.library}
          disabled={photos.isAdding}
          onClick={photos.addChosen}
        />
        <IconButton {...button} name="photo-camera" aria-label={own.camera} onClick={openCamera} />
      </ModalTopBar>
      <PhotoSections
        sections={photos.sections}
        columns={COLUMNS}
        labelOf={labelOf}
        emptyText={own.empty}
        emptyAction={{ text: own.camera, onPress: openCamera }}
        renderAction={(title) =>
          title === UNTYPED &&
          photos.selected.size > 0 && <BarButton text={own.arrange} onPress={() => setIsArranging(true)} />
        }
        renderPhoto={(photo, width, title) => {
          // The file name identifies the photo in the selection. Tiles outside the UNTYPED section
          // get no onSelect, so they show no mark to select them by.
          const name = photo.upload_filename;
          return (
            <AttachmentTile
              photo={photo}
              label={labelOf(title)}
              width={width}
              onPress={() => setPreview(photo)}
              isSelected={photos.selected.has(name)}
              onSelect={title === UNTYPED ? () => photos.select(name) : undefined}
            />
          );
        }}
      />
      {isArranging && (
        <AttachmentTypeModal
          types={photos.types}
          onClose={() => setIsArranging(false)}
          onSave={(type) => {
            // Just the type is passed, as the hook already knows which photos are selected.
            photos.arrange(type);
            setIsArranging(false);
          }}
        />
      )}
      {preview && (
        <AttachmentPreview
          photo={preview}
          onClose={() => setPreview(undefined)}
          onDelete={() => {
            // The preview state holds its own reference to the photo, so it has to be cleared as
            // well, or the removed photo would stay on screen.
            photos.remove(preview.upload_filename);
            setPreview(undefined);
          }}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: shade.paper } });
