import { getPath } from '@/foundation/helper/paths';
import { readFileAsBase64 } from '@/platform/files';

/** A letterhead picture in Base64; "" when the file is missing. */
export const readPicture = async (path: string | null | undefined): Promise<string> =>
  path ? ((await readFileAsBase64(getPath(path))) ?? '') : '';
