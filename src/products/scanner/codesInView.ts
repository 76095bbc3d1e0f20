/**
 * Repeated readings of a code within this time, in ms, count once. The camera reports a code several times a
 * second.
 */
const ONCE_IN = 2000;

interface CodesInView {
  /** Returns whether the code counts as a new scan, and if so ignores it for a while. */
  readonly take: (code: string) => boolean;
  /** Keeps ignoring a code that is still in view. */
  readonly see: (code: string) => void;
}

/** Tells new scans from codes that stay in view. */
export const codesInView = (): CodesInView => {
  const takenAt = new Map<string, number>();
  return {
    take: (code) => {
      const now = performance.now();
      if (now - (takenAt.get(code) ?? Number.NEGATIVE_INFINITY) < ONCE_IN) return false;
      takenAt.set(code, now);
      return true;
    },
    see: (code) => {
      if (takenAt.has(code)) takenAt.set(code, performance.now());
    },
  };
};
