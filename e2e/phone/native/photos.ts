/*
 * Supplies pictures without real image data. The encoded text names the size and quality, so the
 * app's scaling and compression can be read from what it sends on.
 */
import type { World } from '../world';

/** Pictures from the camera and library. Their content states their size and quality. */

const LARGE = { width: 4000, height: 3000 };

/**
 * At quality 0.5, the large picture's content decodes to `4000 × 3000, 0.5`.
 */
const contentOf = ({ width, height }: typeof LARGE, quality: number): string =>
  Buffer.from(`${width} × ${height}, ${quality}`).toString('base64');

/** A picture from the camera or library. */
export const takenPicture = ({ quality = 1, base64 = false }) => ({
  ...LARGE,
  uri: 'file:///taken.jpg',
  mimeType: 'image/jpeg',
  base64: base64 ? contentOf(LARGE, quality) : undefined,
  exif: {},
});

/** Simulates `expo-image-manipulator`. */
export const pictureTools = ({ g }: World) => {
  class Picture extends g.expo.SharedRef {
    constructor(
      readonly width: number,
      readonly height: number,
    ) {
      super();
    }
    async saveAsync({ compress }: { compress: number }) {
      return { uri: 'file:///saved.jpg', base64: contentOf(this as unknown as typeof LARGE, compress) };
    }
  }
  class Context extends g.expo.SharedObject {
    size = LARGE;
    resize(size: typeof LARGE) {
      // Replaces the size as given, without keeping proportions, so the last call before
      // `renderAsync` counts. Returning the context allows chained calls.
      this.size = size;
      return this;
    }
    async renderAsync() {
      return new Picture(this.size.width, this.size.height);
    }
  }
  return { Picture, Context, manipulate: () => new Context() };
};
