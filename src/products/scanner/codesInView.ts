/** How long the same code counts only once: a camera sees it several times a second. */
const ONCE_IN = 2000;

interface CodesInView {
  /** Whether it counts; if so, not again for a while. */
  readonly take: (code: string) => boolean;
  /** One that was taken is still in view, while nobody wants it: it has to wait its while again. */
  readonly see: (code: string) => void;
}

/** Tells the codes that are read anew from those that simply stay in view. */
export const codesInView = (): CodesInView => {
  const takenAt = new Map<string, number>();
  return {
    take: (code) => {
      const now = Date.now();
      if (now - (takenAt.get(code) ?? Number.NEGATIVE_INFINITY) < ONCE_IN) return false;
      takenAt.set(code, now);
      return true;
    },
    see: (code) => {
      if (takenAt.has(code)) takenAt.set(code, Date.now());
    },
  };
};
