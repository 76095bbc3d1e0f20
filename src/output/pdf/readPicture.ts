import { getPath } from '@/foundation/helper/paths';
import { readFileAsBase64 } from '@/platform/files';

/** A letterhead's picture, by its stored path; "" when it isn't here. */
export const readPicture = async (path: string | null | undefined): Promise<string> =>
  path ? ((await readFileAsBase64(getPath(path))) ?? '') : '';
