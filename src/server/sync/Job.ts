import type { TextKey } from '@/foundation/texts/UiTexts';
import type { Work } from './work';

/** `nothing`: the server has no rows or no changes. */
export type Ending = 'stored' | 'nothing' | 'failed';

export interface Options {
  /** Also downloads this team member's data; 0 for the salesperson's own. */
  readonly person?: number;
  /** Downloads everything instead of only changes. */
  readonly full?: boolean;
  /** Asks for changes since this time, and records neither the download nor the pictures of the rows. */
  readonly since?: string;
  /** Suppresses messages to the user. */
  readonly quiet?: boolean;
  /** Reports the progress from 0 to 1. */
  readonly onShare?: (share: number) => void;
}

/** A part of a download that is shown to the user. */
export interface Job {
  /** Name shown to the user. */
  readonly label: TextKey;
  /** Duration relative to other jobs. */
  readonly weight: number;
  readonly run: (work: Work, options?: Options) => Promise<Ending>;
}
