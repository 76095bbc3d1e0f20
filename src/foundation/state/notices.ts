import { newWatchers } from '@/platform/newWatchers';

/** Cards that appear over the screen without blocking it. `notify` adds them, `widgets/notice` shows them. */

export interface Notice {
  /** `bad` notices stay until the user closes them. */
  readonly tone: 'good' | 'info' | 'bad';
  readonly text: string;
  /** The record it refers to. The notice is removed when the action on that record is repeated. */
  readonly about?: string;
  readonly action?: { readonly text: string; readonly onPress: () => void };
}

const READING_TIME = 4000;
/** Leaves time to press the notice's button. */
const DECIDING_TIME = 8000;

let notices: readonly Notice[] = [];
const { watch, tellWatchers } = newWatchers();

const show = (next: readonly Notice[]): void => {
  notices = next;
  tellWatchers();
};

export const closeNotice = (notice: Notice): void => {
  if (notices.includes(notice)) show(notices.filter((other) => other !== notice));
};

/** Newest last. Replaces earlier notices unless they are `bad`, and those with the same text. */
export const showNotice = (notice: Notice): void => {
  const isPast = ({ tone, text }: Notice) => tone !== 'bad' || text === notice.text;
  show([...notices.filter((other) => !isPast(other)), notice]);
  if (notice.tone !== 'bad') {
    setTimeout(() => closeNotice(notice), notice.action ? DECIDING_TIME : READING_TIME);
  }
};

export const dropNoticesAbout = (about: string): void => {
  if (notices.some((notice) => notice.about === about))
    show(notices.filter((notice) => notice.about !== about));
};

/** Called when the user changes. */
export const dropNotices = (): void => {
  if (notices.length > 0) show([]);
};

export const currentNotices = (): readonly Notice[] => notices;

export const watchNotices = watch;
