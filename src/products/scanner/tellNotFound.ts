import { notify } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';

const LONGEST = 40;

/** It stays until it is closed, but doesn't keep anybody from scanning on. */
export const tellNotFound = (code: string): void =>
  notify(`${currentLanguage.language().no_product}: ${code.slice(0, LONGEST)}`, { tone: 'bad' });
