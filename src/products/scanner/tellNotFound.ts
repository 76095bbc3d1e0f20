import { notify } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';

const LONGEST = 40;

/** The notice stays until it is closed, but doesn't block scanning. */
export const tellNotFound = (code: string): void =>
  notify(`${currentLanguage.language().no_product}: ${code.slice(0, LONGEST)}`, { tone: 'bad' });
