import { newWatchers } from '@/platform/newWatchers';

/** The cards that lie over the screen and ask for nothing. `notify` shows them, `widgets/notice` draws them. */

export interface Notice {
  /** Bad news stays until the user closes it. */
  readonly tone: 'good' | 'info' | 'bad';
  readonly text: string;
  /** What it is about: once that is tried again the notice is out of date. */
  readonly about?: string;
  readonly action?: { readonly text: string; readonly onPress: () => void };
}

const READING_TIME = 4000;

let notices: readonly Notice[] = [];
const { watch, tellWatchers } = newWatchers();

const show = (next: readonly Notice[]): void => {
  notices = next;
  tellWatchers();
};

export const closeNotice = (notice: Notice): void => {
  if (notices.includes(notice)) show(notices.filter((other) => other !== notice));
};

/** Newest last. Good news makes room for the next. */
export const showNotice = (notice: Notice): void => {
  const isPast = ({ tone, text }: Notice) => tone !== 'bad' || text === notice.text;
  show([...notices.filter((other) => !isPast(other)), notice]);
  if (notice.tone !== 'bad') setTimeout(() => closeNotice(notice), READING_TIME);
};

export const dropNoticesAbout = (about: string): void => {
  if (notices.some((notice) => notice.about === about))
    show(notices.filter((notice) => notice.about !== about));
};

/** They are nobody else's business. */
export const dropNotices = (): void => {
  if (notices.length > 0) show([]);
};

export const currentNotices = (): readonly Notice[] => notices;

export const watchNotices = watch;
