/**
 * Scales a size by one common factor, first to the wanted width and height and then down to the
 * maximums.
 */
export interface Size {
  width: number;
  height: number;
}

export interface Box {
  width?: number;
  height?: number;
  maxWidth?: number;
  maxHeight?: number;
}

/** Scales a picture to fit the box and its maximum size, keeping the aspect ratio. */
export const fitBox = (natural: Size, { width, height, maxWidth, maxHeight }: Box): Size => {
  const scales = [width && width / natural.width, height && height / natural.height];
  let scale = Math.min(...scales.filter((given): given is number => Boolean(given)));
  // `Math.min` of an empty list is infinite, so without a wanted width or height the picture keeps
  // its natural size, subject to the maximums.
  if (scale === Number.POSITIVE_INFINITY) scale = 1;
  if (maxWidth && natural.width * scale > maxWidth) scale = maxWidth / natural.width;
  if (maxHeight && natural.height * scale > maxHeight) scale = maxHeight / natural.height;
  return { width: natural.width * scale || 0, height: natural.height * scale || 0 };
};
