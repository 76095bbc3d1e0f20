import { EMPTY, NOT_AVAILABLE } from '@/foundation/constants/values';
import { randomId } from '@/foundation/helper/ids';
import { getTakenPhotoFilename } from '@/foundation/helper/paths';
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { device } from '@/platform/device';
import { pickPictures } from '@/platform/images';
import { pickPdf } from '@/platform/pickPdf';
import type { UploadOwner } from '@/storage/readers/uploads';
import type { TakenPicture } from '@/widgets/camera/takePicture';
import { insertTogether, type SalespersonUploadObj } from './storeUploads';

/** Photos and files that were selected but not stored yet. */

export interface Capture {
  /** Part of its file names. Storing it again replaces the earlier attempt. */
  readonly name: string;
  /** A data URL. */
  readonly content: string;
  readonly isPdf?: boolean;
  /** The camera's EXIF data as JSON. */
  readonly location?: string;
}

const LARGEST_PDF = 3_000_000;

/** The back office expects this prefix for photos of any format. */
export const photoContent = (base64: string): string => `data:png;base64,${base64}`;

export const photoNotes = ({ exif }: TakenPicture): string => (exif ? JSON.stringify(exif) : EMPTY);

/** The random part keeps names unique when several photos are taken within a second. */
const newName = (): string => `${getTakenPhotoFilename()}_${randomId() % 1000}`;

export const ofCamera = (picture: TakenPicture): Capture => ({
  name: newName(),
  content: photoContent(picture.base64),
  location: photoNotes(picture),
});

/** Returns undefined if the user cancels. */
export const ofLibrary = async (onChosen: () => void): Promise<Capture | undefined> => {
  const [picture] = await pickPictures({ quality: device.os === 'ios' ? 0.5 : 0.7, onChosen });
  return picture && { name: newName(), content: `data:${picture.mimeType};base64,${picture.base64}` };
};

/** Returns undefined if the user cancels, or if the file is too large or unreadable. */
export const ofPdf = async (): Promise<Capture | undefined> => {
  const file = await pickPdf();
  if (!file) return undefined;
  if (file.size > LARGEST_PDF) {
    tell(currentLanguage.language().pdf_file_size, 'danger');
    return undefined;
  }
  const base64 = await file.read();
  return base64
    ? { name: newName(), content: `data:${file.mimeType};base64,${base64}`, isPdf: true }
    : undefined;
};

const uploadOf = (
  { bind_id, bind_type }: UploadOwner,
  { name, content, isPdf, location = EMPTY }: Capture,
  type: string,
  remark: string,
): SalespersonUploadObj => ({
  filename: `${type}${name}${isPdf ? '.pdf' : '.png'}`,
  base64data: content,
  type_name: type,
  remark,
  location,
  bind_id: bind_id || NOT_AVAILABLE,
  bind_type,
});

/** Stores the capture once for each type, or not at all. Returns whether it is saved. */
export const storeCapture = (
  owner: UploadOwner,
  capture: Capture,
  types: readonly string[],
  remark: string,
): Promise<boolean> => insertTogether(types.map((type) => uploadOf(owner, capture, type, remark)));
