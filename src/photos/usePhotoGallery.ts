import { useState } from 'react';
import { BIND_TYPE_CI, BIND_TYPE_PAYMENT, YES } from '@/foundation/constants/values';
import { askToRemove, offerToRetry, tell } from '@/foundation/messages';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { deletePhotoByFilename } from '@/storage/delete/uploads';
import { type ListedUpload, listUploads, type UploadOwner, uploadTypes } from '@/storage/readers/uploads';
import { useStored } from '@/storage/useStored';
import { useTexts } from '@/widgets/useTexts';
import { type Capture, storeCapture } from './captures';
import { photoTexts } from './photoTexts';
import { sectionsOf } from './sections';

/** Maximum per type and record. */
const MOST = 50;

/** The photos of a record, with functions to add and remove them. */
export const usePhotoGallery = (owner: UploadOwner) => {
  const texts = useTexts();
  const own = inCurrentLanguage(photoTexts);
  const [capture, setCapture] = useState<Capture>();
  const types = useStored(uploadTypes);
  const uploads = useStored((db) => listUploads(db, owner));
  // Photos of payments all have the same type.
  const hasTypes = owner.bind_type !== BIND_TYPE_PAYMENT;
  const titles = hasTypes ? types : [owner.bind_type];

  /** Stores the photo without asking for a type. */
  const storePlainly = async (taken: Capture): Promise<void> => {
    const isStored = await storeCapture(owner, taken, [owner.bind_type], '');
    if (!isStored) await offerToRetry(own.not_stored, () => storePlainly(taken));
  };

  /** Handles a new photo or file; undefined if the user cancelled. */
  const take = (taken: Capture | undefined): void => {
    if (!taken) return;
    if (!hasTypes) storePlainly(taken);
    else if (types?.length) setCapture(taken);
    else tell(texts.support_camera, 'danger');
  };

  /** Returns an error message if saving fails. */
  const store = async (
    chosen: readonly string[],
    last: string,
    remark: string,
  ): Promise<string | undefined> => {
    if (!capture) return undefined;
    const stored = uploads?.filter((upload) => upload.upload_type_name === last) ?? [];
    if (stored.length >= MOST) return `\`${last.toUpperCase()}\`${texts.multi_photos}`;
    if (chosen.length === 0) return texts.sel_category;
    if (!(await storeCapture(owner, capture, chosen, remark))) return own.not_stored;
    setCapture(undefined);
    return undefined;
  };

  /** Returns whether the photo was deleted. */
  const remove = async ({ upload_filename }: ListedUpload): Promise<boolean> =>
    (await askToRemove(texts.proceed_del, { yes: texts.delete, no: texts.cancel })) &&
    (await deletePhotoByFilename(upload_filename)) === YES;

  return {
    types: types ?? [],
    sections: titles && uploads && sectionsOf(titles, uploads),
    labelOf: (title: string) => (hasTypes ? title : own.attachment),
    /** Photos of a visit must be taken during the visit, as they serve as proof. */
    takesOldPhotos: owner.bind_type !== BIND_TYPE_CI,
    capture,
    take,
    store,
    cancel: () => setCapture(undefined),
    remove,
  };
};
