import { currentLanguage } from '@/foundation/state/currentLanguage';
import { notify } from '@/foundation/state/notices';

const LONGEST = 40;

/** It stays until it is closed, but doesn't keep anybody from scanning on. */
export const tellNotFound = (code: string): void =>
  notify({ tone: 'bad', text: `${currentLanguage.language().no_product}: ${code.slice(0, LONGEST)}` });
