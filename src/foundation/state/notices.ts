import { newWatchers } from '@/platform/newWatchers';

/**
 * What the app tells without asking for anything: it lies over the screen, and whoever is typing goes on.
 * Anybody may tell; the host in `widgets/notice` draws it.
 */

export interface Notice {
  /** Bad news stays until somebody has closed it; the rest goes by itself. */
  readonly tone: 'good' | 'info' | 'bad';
  readonly text: string;
  /** What it is about: once that is tried again the notice is out of date. */
  readonly about?: string;
  readonly action?: { readonly text: string; readonly onPress: () => void };
}

let notices: readonly Notice[] = [];
const { watch, tellWatchers } = newWatchers();

const show = (next: readonly Notice[]): void => {
  notices = next;
  tellWatchers();
};

/** Newest last. The same text is told once. */
export const notify = (notice: Notice): void =>
  show([...notices.filter(({ text }) => text !== notice.text), notice]);

export const closeNotice = (notice: Notice): void => show(notices.filter((other) => other !== notice));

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
