/*
 * Holds an owner's photos in React state, grouped by type, and writes them to storage when
 * `finish` is called. Stored photos are read once at the start; new ones from the camera or
 * gallery join the untyped group together with their image data. Selecting and arranging change
 * the state alone, whereas `remove` also deletes the stored upload at once. `finish` turns back if
 * a required type is missing, then updates the types of stored photos and inserts the new ones.
 */
import { useEffect, useState } from 'react';
import { EMPTY, NOT_AVAILABLE, YES } from '@/foundation/constants/values';
import { randomId } from '@/foundation/helper/ids';
import { tell } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { pickPictures } from '@/platform/images';
import { companyDB } from '@/storage/files/companyDB';
import { listUploads, type UploadOwner, uploadTypes } from '@/storage/readers/uploads';
import type { TakenPicture } from '@/widgets/camera/takePicture';
import { useTexts } from '@/widgets/useTexts';
import { photoContent, photoNotes } from './captures';
import { photoTexts } from './photoTexts';
import { movedTo, type Section, sectionsOf, withoutPhotos, withPhotos } from './sections';
import { deleteUploadByName, insertMultiImage, retypeUploads } from './storeUploads';

export interface AttachedPhoto {
  readonly upload_filename: string;
  /** Only for photos that aren't stored yet. */
  readonly content?: string;
  readonly location?: string;
}

/** The type of photos that the user hasn't sorted. */
export const UNTYPED = '-';

const newPhoto = (base64: string, location: string): AttachedPhoto => ({
  upload_filename: `${randomId()}.png`,
  content: photoContent(base64),
  location,
});

const QUALITY = 0.1;

/** The photos of an order while the customer sorts them. Nothing is saved until the customer leaves. */
export const useAttachments = (owner: UploadOwner) => {
  const texts = useTexts();
  const own = inCurrentLanguage(photoTexts);
  const mustBeTyped = isOn(flags.attachment_type_required);
  // The initializer runs once, so the list stays the same while photos are sorted. `UNTYPED` comes
  // last and is offered as a choice only if types are optional.
  const [types] = useState(() => {
    const offered = uploadTypes(companyDB());
    return mustBeTyped ? offered : [...offered, UNTYPED];
  });
  const [sections, setSections] = useState<readonly Section<AttachedPhoto>[]>(() =>
    sectionsOf(types, listUploads(companyDB(), owner)),
  );
  const [isAdding, setAdding] = useState(false);
  const [selected, setSelected] = useState<ReadonlySet<string>>(new Set());

  const isUnsupported = mustBeTyped && types.length === 0;
  useEffect(() => {
    if (isUnsupported) tell(texts.support_camera, 'danger');
  }, [isUnsupported, texts]);

  const add = (photos: readonly AttachedPhoto[]): void => {
    // Without this check, an empty list would create an empty untyped section, because
    // `withPhotos` adds a missing section whatever it holds.
    if (photos.length > 0) setSections((before) => withPhotos(before, UNTYPED, photos));
  };

  const deselect = (names: ReadonlySet<string>): void =>
    setSelected((before) => new Set([...before].filter((name) => !names.has(name))));

  /** Returns whether everything is saved. */
  const store = async (): Promise<boolean> => {
    const photos = sections.flatMap(({ title, photos }) => photos.map((photo) => ({ ...photo, title })));
    // Covers new photos as well: one that isn't stored yet matches no row, and one that an
    // earlier, partly failed `finish` inserted gets its current type.
    let isStored = await retypeUploads(photos.map((photo) => [photo.upload_filename, photo.title]));
    // Photos without `content` came from storage and need no insert. New ones keep their content
    // and file name, so a repeated `finish` replaces their rows instead of duplicating them.
    const uploads = photos.flatMap(({ upload_filename, content, location = EMPTY, title }) =>
      content === undefined
        ? []
        : {
            filename: upload_filename,
            base64data: content,
            type_name: title,
            remark: EMPTY,
            location,
            bind_id: owner.bind_id || NOT_AVAILABLE,
            bind_type: owner.bind_type,
          },
    );
    // One failed answer makes the whole result false, even if the other photos were stored.
    await insertMultiImage(uploads, (answer) => {
      if (answer !== YES) isStored = false;
    });
    return isStored;
  };

  return {
    types,
    sections,
    selected,
    /** Whether chosen photos are still being processed. */
    isAdding,
    addTaken: (picture: TakenPicture) => add([newPhoto(picture.base64, photoNotes(picture))]),
    addChosen: async () => {
      const onChosen = () => setAdding(true);
      const chosen = await pickPictures({ quality: QUALITY, several: true, onChosen });
      add(chosen.map(({ base64 }) => newPhoto(base64, JSON.stringify({ taken_from: 'gallery' }))));
      setAdding(false);
    },
    select: (name: string) =>
      setSelected((before) => {
        const after = new Set(before);
        // `delete` returns false for a name that wasn't selected, which turns this into a toggle.
        // The copy is needed because React ignores an update with the same set.
        if (!after.delete(name)) after.add(name);
        return after;
      }),
    arrange: (title: string) => {
      setSections(movedTo(sections, selected, title));
      setSelected(new Set());
    },
    remove: (name: string) => {
      const names = new Set([name]);
      setSections(withoutPhotos(sections, names));
      deselect(names);
      deleteUploadByName(name);
    },
    /** Saves all changes. Returns whether the customer can leave; otherwise explains why not. */
    finish: async (): Promise<boolean> => {
      // `add` files new photos under `UNTYPED` even if types are required, so each must be
      // arranged or removed first.
      if (mustBeTyped && sections.some(({ title }) => title === UNTYPED)) {
        tell(own.arrange_first, 'danger');
        return false;
      }
      const isStored = await store();
      if (!isStored) tell(own.not_stored, 'danger');
      return isStored;
    },
  };
};
