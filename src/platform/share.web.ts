/*
 * Offers text or a file to the browser's share sheet. If `showSheet` returns false, text is copied
 * to the clipboard and a file is downloaded instead.
 */
import { nameOfHeld } from './browserFiles/heldFiles';
import { copyText } from './clipboard';
import { readBlob } from './files.web';
import { tellNotInBrowser } from './notInBrowser';

/** Opens the system's share sheet, or the closest alternative in browsers without one. */

const wasCancelled = (error: unknown): boolean =>
  error instanceof DOMException && error.name === 'AbortError';

/** Returns false if the browser has no share sheet for this content. */
const showSheet = async (content: ShareData): Promise<boolean> => {
  // A browser without `canShare` also ends up here, as `undefined` counts as false.
  if (!navigator.canShare?.(content)) return false;
  try {
    await navigator.share(content);
    return true;
  } catch (error) {
    // Closing the sheet counts as done, so no copy or download follows. Other errors lead to the
    // fallback.
    return wasCancelled(error);
  }
};

export const shareText = async (message: string, title: string): Promise<void> => {
  if (await showSheet({ title, text: message })) return;
  const copied = await copyText(message);
  await tellNotInBrowser(
    copied
      ? {
          en: 'This browser has no share menu. The text is copied: paste it where you like.',
          zh: '此浏览器没有分享菜单。文字已复制，请粘贴到需要的地方。',
        }
      : { en: 'This browser can neither share nor copy.', zh: '此浏览器无法分享或复制。' },
  );
};

/**
 * Blob and data addresses contain no usable name, so the title "Bill" with "application/pdf"
 * becomes "Bill.pdf". Other paths use their last part: "a/b.png" gives "b.png".
 */
const fileName = (path: string, mimeType: string, title: string): string =>
  nameOfHeld(path) ??
  (/^(blob|data):/.test(path) ? `${title}.${mimeType.split('/').pop()}` : (path.split('/').pop() ?? title));

export const shareFile = async (path: string, mimeType: string, title: string): Promise<void> => {
  const content = await readBlob(path);
  if (!content) {
    await tellNotInBrowser({ en: 'The file could not be read.', zh: '无法读取文件。' });
    return;
  }
  const name = fileName(path, mimeType, title);
  if (await showSheet({ title, files: [new File([content], name, { type: mimeType })] })) return;
  // Without a share sheet, the file is downloaded.
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = name;
  link.click();
  // The click only starts the download, so the address must outlive it; it is released after a
  // minute.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
};
