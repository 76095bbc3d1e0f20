/**
 * Longest side in pixels. It is enough to read a receipt; original photos are ten times as large and take a
 * minute to send on a slow connection.
 */
const LONGEST = 1600;

interface Size {
  readonly width: number;
  readonly height: number;
}

/** Smaller pictures keep their size. */
export const photoSize = ({ width, height }: Size): Size => {
  const scale = Math.min(1, LONGEST / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
};
