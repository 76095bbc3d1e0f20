/** Enough to read a receipt by; cameras give ten times that, which takes a minute to send over a poor line. */
const LONGEST = 1600;

interface Size {
  readonly width: number;
  readonly height: number;
}

/** In pixels; a smaller picture keeps its own. */
export const photoSize = ({ width, height }: Size): Size => {
  const scale = Math.min(1, LONGEST / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
};
