/*
 * Hands a picture file to the platform's share function, with a caption if there is one.
 */
import { notify } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { shareFile } from '@/platform/share';
import { downloadSingleProductImage } from '@/server/pictures';
import { CreateImage } from '@/widgets/pictures/CreateImage';

const APP = 'VTv2';

/** Shares a picture with its caption below it. Remote pictures are downloaded first. */
export const sharePicture = async (url: string, caption: string): Promise<void> => {
  const isRemote = url.includes('http');
  if (isRemote) notify(currentLanguage.language().downloading_img, { tone: 'info' });
  const path = isRemote ? await downloadSingleProductImage(url) : url;
  // If the download gives no path, the call ends quietly and nothing is shared.
  if (!path) return;
  // An empty caption shares the file itself, without creating an image.
  await shareFile(caption ? await CreateImage.imagePath(path, caption) : path, 'image/jpeg', APP);
};
