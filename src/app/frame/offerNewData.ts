/*
 * Asks whether to replace an unreadable company file, and on a yes moves the file away and
 * restarts the app. Declining changes nothing. If the move or the restart fails, the error is
 * reported and the user gets a message.
 */
import { ask, tell } from '@/foundation/messages';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { report } from '@/platform/report';
import { restartApp } from '@/platform/restart';
import { setCompanyFileAside } from '@/storage/files/openNewest';

const texts = {
  en: {
    damaged:
      'The data of @company on this device are damaged and can’t be read. You can start this company anew: everything is downloaded again. What was not sent yet stays in the damaged file, which is kept for your support. Other companies are not touched.',
    later: 'Not now',
    anew: 'Start anew',
    failed: 'The damaged file can’t be moved. Free up space on this device, then try again.',
  },
  zh: {
    damaged:
      '此设备上 @company 的资料已损坏，无法读取。您可以重新开始：所有资料会重新下载。尚未发送的内容保留在损坏的文件中，供技术支持使用。其他公司不受影响。',
    later: '暂不',
    anew: '重新开始',
    failed: '无法移动损坏的文件。请释放设备空间，然后重试。',
  },
} as const;

/** Tells that a company's data are damaged, and begins with an empty file if the user wants to. */
export const offerNewData = async (file: string): Promise<void> => {
  const own = inCurrentLanguage(texts);
  // The file name without its extension serves as the company name: 'acme.db' becomes 'acme'.
  const wantsNew = await ask(own.damaged.replace('@company', file.replace(/\.\w+$/, '')), {
    yes: own.anew,
    no: own.later,
  });
  if (!wantsNew) return;
  try {
    // The restart must wait for the move, or the app could come up with the damaged file still in
    // place.
    await setCompanyFileAside(file);
    await restartApp();
  } catch (error) {
    report(error, 'setting a damaged database aside');
    await tell(own.failed);
  }
};
