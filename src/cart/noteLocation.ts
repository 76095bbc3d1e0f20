import { agreedPosition } from '@/documents/agreedPosition';
import type { WorkingDocument } from '@/documents/workingDocument';

/** Notes where a document is taken, if the user has agreed. */
export const noteLocation = async (document: WorkingDocument): Promise<void> => {
  const number = document.number();
  const position = await agreedPosition();
  if (position && document.number() === number) document.locate(position.latitude, position.longitude);
};
