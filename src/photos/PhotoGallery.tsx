/*
 * Shows a record's photos and PDF files in sections and adds more from the camera, the photo
 * library or a PDF. Whatever the source, the result goes to gallery.take; while gallery.capture is
 * set, PhotoTypeModal asks for its types and answers with gallery.store or gallery.cancel. The
 * uploads belong to usePhotoGallery, and the screen just remembers which one is open and whether a
 * library photo is being processed.
 */
import { useState } from 'react';
import { FROM_GALLERY } from '@/foundation/constants/values';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { useAskOnLeaving } from '@/navigation/useAskOnLeaving';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import type { ListedUpload, UploadOwner } from '@/storage/readers/uploads';
import { IconButton } from '@/widgets/IconButton';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { ofCamera, ofLibrary, ofPdf } from './captures';
import { PhotoSections } from './PhotoSections';
import { PhotoTile } from './PhotoTile';
import { PhotoTypeModal } from './PhotoTypeModal';
import { photoTexts } from './photoTexts';
import { UploadModal } from './UploadModal';
import { usePhotoGallery } from './usePhotoGallery';

declare module '@/navigation/params' {
  interface ScreenParams {
    /** The record that the photos belong to. They are stored at once and sent before the record. */
    PhotoGallery: UploadOwner;
  }
}

const COLUMNS = 4;

/** Photos and PDF files of a document, payment, visit or other record. */
export const PhotoGallery = () => {
  const texts = useTexts();
  const own = inCurrentLanguage(photoTexts);
  const { name, getParam, navigate } = useScreen<'PhotoGallery'>();
  const gallery = usePhotoGallery({ bind_id: getParam('bind_id'), bind_type: getParam('bind_type', '') });
  const [isAdding, setAdding] = useState(false);
  const [shown, setShown] = useState<ListedUpload>();

  // The route of the camera depends on the name under which this screen was opened: from
  // 'EditPhotosCheckIn' it is 'EditCameraCheckIn', otherwise 'Camera'.
  const openCamera = () =>
    navigate(name === 'EditPhotosCheckIn' ? 'EditCameraCheckIn' : 'Camera', {
      toScanner: FROM_GALLERY,
      onGoBack: (picture) => gallery.take(ofCamera(picture)),
    });
  const chooseOld = async () => {
    // isAdding is set by the callback, when ofLibrary calls it, and not before the call. It is
    // cleared before the photo is handed on, so that leaving is no longer held back once the type
    // can be asked for.
    const chosen = await ofLibrary(() => setAdding(true));
    setAdding(false);
    gallery.take(chosen);
  };
  // Its type is asked for once the photo is processed, within a second.
  useAskOnLeaving(isAdding, async () => false);
  const button = { size: 24, width: 44, color: shade.ink } as const;
  // The library button depends on gallery.takesOldPhotos; the PDF and camera buttons are there
  // regardless.
  useHeader({
    title: texts.attachment,
    right: (
      <>
        <IconButton
          {...button}
          name="picture-as-pdf"
          aria-label={own.pdf}
          onClick={async () => gallery.take(await ofPdf())}
        />
        {gallery.takesOldPhotos && (
          <IconButton {...button} name="photo-library" aria-label={own.library} onClick={chooseOld} />
        )}
        <IconButton {...button} name="photo-camera" aria-label={own.camera} onClick={openCamera} />
      </>
    ),
  });

  // The upload stays open unless the hook reports that it was removed, so the user doesn't lose
  // sight of a photo that still exists.
  const remove = async (upload: ListedUpload) => {
    if (await gallery.remove(upload)) setShown(undefined);
  };
  // Both modals are mounted just while they have something to show, so a remark or a ticked type
  // is dropped when its modal closes.
  return (
    <>
      <PhotoSections
        sections={gallery.sections}
        columns={COLUMNS}
        labelOf={gallery.labelOf}
        emptyText={own.empty}
        emptyAction={{ text: own.camera, onPress: openCamera }}
        renderPhoto={(upload, width) => (
          <PhotoTile
            name={upload.upload_filename}
            label={upload.upload_type_name}
            width={width}
            onPress={() => setShown(upload)}
          />
        )}
      />
      {shown && (
        <UploadModal upload={shown} onClose={() => setShown(undefined)} onDelete={() => remove(shown)} />
      )}
      {gallery.capture && (
        <PhotoTypeModal
          capture={gallery.capture}
          types={gallery.types}
          onSave={gallery.store}
          onCancel={gallery.cancel}
        />
      )}
    </>
  );
};
