import { useState } from 'react';
import { BIND_TYPE_CI, BIND_TYPE_PAYMENT, YES } from '@/foundation/constants/values';
import { ask, askToRemove, buttonText, tell } from '@/foundation/messages';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { deletePhotoByFilename } from '@/storage/delete/uploads';
import { type ListedUpload, listUploads, type UploadOwner, uploadTypes } from '@/storage/readers/uploads';
import { useStored } from '@/storage/useStored';
import { useTexts } from '@/widgets/useTexts';
import { type Capture, storeCapture } from './captures';
import { photoTexts } from './photoTexts';
import { sectionsOf } from './sections';

/** Of one type, for one record. */
const MOST = 50;

/** The photos of a record, and what is done with a new one. */
export const usePhotoGallery = (owner: UploadOwner) => {
  const texts = useTexts();
  const own = inCurrentLanguage(photoTexts);
  const [capture, setCapture] = useState<Capture>();
  const types = useStored(uploadTypes);
  const uploads = useStored((db) => listUploads(db, owner));
  // A payment's photos all are of one kind.
  const hasTypes = owner.bind_type !== BIND_TYPE_PAYMENT;
  const titles = hasTypes ? types : [owner.bind_type];

  /** Stores it under the only type there is. */
  const storePlainly = async (taken: Capture): Promise<void> => {
    const failed = await storeCapture(owner, taken, [owner.bind_type], '');
    if (failed.length === 0) return;
    if (await ask(own.not_stored, { yes: texts.retry, no: buttonText('cancel') })) await storePlainly(taken);
  };

  /** What was just taken, chosen or given up. */
  const take = (taken: Capture | undefined): void => {
    if (!taken) return;
    if (!hasTypes) storePlainly(taken);
    else if (types?.length) setCapture(taken);
    else tell(texts.support_camera, 'danger');
  };

  /** Answers why it could not be stored. */
  const store = async (
    chosen: readonly string[],
    last: string,
    remark: string,
  ): Promise<string | undefined> => {
    if (!capture) return undefined;
    const stored = uploads?.filter((upload) => upload.upload_type_name === last) ?? [];
    if (stored.length >= MOST) return `\`${last.toUpperCase()}\`${texts.multi_photos}`;
    if (chosen.length === 0) return texts.sel_category;
    const failed = await storeCapture(owner, capture, chosen, remark);
    if (failed.length > 0) return `${failed.join(', ')}: ${own.not_stored}`;
    setCapture(undefined);
    return undefined;
  };

  /** Whether it is gone. */
  const remove = async ({ upload_filename }: ListedUpload): Promise<boolean> =>
    (await askToRemove(texts.proceed_del, { yes: texts.delete, no: texts.cancel })) &&
    (await deletePhotoByFilename(upload_filename)) === YES;

  return {
    types: types ?? [],
    sections: titles && uploads && sectionsOf(titles, uploads),
    labelOf: (title: string) => (hasTypes ? title : own.attachment),
    /** A visit is proved by what was photographed there and then. */
    takesOldPhotos: owner.bind_type !== BIND_TYPE_CI,
    capture,
    take,
    store,
    cancel: () => setCapture(undefined),
    remove,
  };
};
