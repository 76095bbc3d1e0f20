/*
 * Explains a file trouble to the user and, where there is a choice, acts on the answer. A lost
 * file, or a newer one on a phone, ends with a message. A newer one on the web can lead to a
 * restart, and a damaged one to replacing the file and then restarting. Declining leaves
 * everything as it is.
 */
import { ask, tell } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { device } from '@/platform/device';
import { report } from '@/platform/report';
import { restartApp } from '@/platform/restart';
import type { FileTrouble } from '@/storage/files/fileTrouble';
import { replaceCompanyFile } from '@/storage/files/openNewest';

const own = ownTexts({
  en: {
    damaged:
      '@company’s data on this device is damaged and can’t be opened. If you start again, everything is downloaded afresh, but documents and payments that were not sent will no longer show in the app; only support may be able to recover them. Other companies are not affected.',
    anew: 'Start again',
    failed: 'The damaged file can’t be moved. Free up space on this device, then try again.',
    newer:
      '@company’s data on this device was saved by a newer version of Ventora. Nothing is lost: connect to the internet and load the newer version.',
    load: 'Load',
    lost: '@company’s data is no longer on this device: the browser deleted it because space ran out. Documents and payments that were not sent are lost. Everything else is downloaded again.',
    later: 'Not now',
  },
  zh: {
    damaged:
      '此设备上 @company 的资料已损坏，无法打开。重新开始会重新下载所有资料，但尚未发送的文件和收款不会再出现在应用中，只有技术支持可尝试恢复。其他公司不受影响。',
    anew: '重新开始',
    failed: '无法移动损坏的文件。请释放设备空间，然后重试。',
    newer: '此设备上 @company 的资料由较新版本的 Ventora 保存。资料没有丢失：请连接网络并载入新版本。',
    load: '载入',
    lost: '此设备上已没有 @company 的资料：空间不足时浏览器会将其删除。尚未发送的文件和收款已丢失，其他资料会重新下载。',
    later: '暂不',
  },
});

const startAnew = async (file: string): Promise<void> => {
  try {
    // The file must be replaced before the restart. If that fails, the restart is skipped and the
    // user gets the message below.
    await replaceCompanyFile(file);
    await restartApp();
  } catch (error) {
    report(error, 'setting a damaged database aside');
    await tell(own('failed'));
  }
};

/** Explains why a company's data can't be opened, and offers a solution. */
export const tellFileTrouble = async (file: string, trouble: FileTrouble): Promise<void> => {
  // The trouble doubles as the key of its text, so a new kind of `FileTrouble` needs an entry in
  // both languages. 'acme.db' gives the company name 'acme'.
  const text = own(trouble, { company: file.replace(/\.\w+$/, '') });
  // Phones get a newer version from their app store, so there is nothing to choose.
  const isOnlyTold = trouble === 'lost' || (trouble === 'newer' && device.os !== 'web');
  if (isOnlyTold) return tell(text, 'warning');
  const isDamaged = trouble === 'damaged';
  // Damaged files and, on the web, newer ones get this far. The button reads `anew` for the first
  // and `load` for the second.
  const isMeant = await ask(text, { yes: own(isDamaged ? 'anew' : 'load'), no: own('later') });
  if (isMeant) await (isDamaged ? startAnew(file) : restartApp());
};
