import { agreedPosition } from '@/documents/agreedPosition';
import type { WorkingDocument } from '@/documents/workingDocument';
import { unlessFull } from '@/platform/unlessFull';

/** Stores where the document is entered, if the user agreed to share their location. */
export const noteLocation = async (document: WorkingDocument): Promise<void> => {
  const number = unlessFull(document.number);
  if (!number) return;
  const position = await agreedPosition();
  if (position && document.number() === number) document.locate(position.latitude, position.longitude);
};
