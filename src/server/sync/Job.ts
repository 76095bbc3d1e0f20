import type { TextKey } from '@/foundation/texts/UiTexts';
import type { Work } from './work';

/** `nothing`: the server has no rows, or none that have changed. */
export type Ending = 'stored' | 'nothing' | 'failed';

export interface Options {
  /** Somebody whose data the salesperson gets as well; 0 is himself. */
  readonly person?: number;
  /** Asks for everything, not only for what has changed. */
  readonly full?: boolean;
  /** Without a notice to the user. */
  readonly quiet?: boolean;
  /** Hears how far it is: 0 when it begins, 1 when all is stored. */
  readonly onShare?: (share: number) => void;
}

/** A part of a download that the user is told of. */
export interface Job {
  /** Names it to him. */
  readonly label: TextKey;
  /** How long it takes beside others. */
  readonly weight: number;
  readonly run: (work: Work, options?: Options) => Promise<Ending>;
}
