import { currentDocument } from './currentDocument';
import { currentLanguage } from './currentLanguage';
import { downloadProgress } from './downloadProgress';

/** The state of the user's current work: document type, language and downloads. */
const states = { ...currentDocument, ...currentLanguage, ...downloadProgress };

export const States = {
  getInstance: (): typeof states => states,
};
