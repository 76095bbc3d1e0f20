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
      'The data of @company on this device are damaged and can’t be read. You can start this company anew: everything is downloaded again. What was not sent yet stays in the damaged file, which is kept for your support. Other companies are not touched.',
    anew: 'Start anew',
    failed: 'The damaged file can’t be moved. Free up space on this device, then try again.',
    newer:
      'The data of @company on this device were stored by a newer version of Ventora. Nothing is lost: connect to the internet and load the newer version.',
    load: 'Load it',
    lost: 'The data of @company are no longer on this device: browsers delete them when space runs short. What was not sent yet is lost. Everything else is downloaded again.',
    later: 'Not now',
  },
  zh: {
    damaged:
      '此设备上 @company 的资料已损坏，无法读取。您可以重新开始：所有资料会重新下载。尚未发送的内容保留在损坏的文件中，供技术支持使用。其他公司不受影响。',
    anew: '重新开始',
    failed: '无法移动损坏的文件。请释放设备空间，然后重试。',
    newer: '此设备上 @company 的资料由较新版本的 Ventora 保存。资料没有丢失：请连接网络并加载新版本。',
    load: '加载',
    lost: '此设备上已没有 @company 的资料：空间不足时浏览器会将其删除。尚未发送的内容已丢失，其他资料会重新下载。',
    later: '暂不',
  },
});

const startAnew = async (file: string): Promise<void> => {
  try {
    await replaceCompanyFile(file);
    await restartApp();
  } catch (error) {
    report(error, 'setting a damaged database aside');
    await tell(own('failed'));
  }
};

/** Says why a company's data can't be used, and offers the way out. */
export const tellFileTrouble = async (file: string, trouble: FileTrouble): Promise<void> => {
  const text = own(trouble, { company: file.replace(/\.\w+$/, '') });
  // A phone gets the newer version from its store.
  const isOnlyTold = trouble === 'lost' || (trouble === 'newer' && device.os !== 'web');
  if (isOnlyTold) return tell(text, 'warning');
  const isDamaged = trouble === 'damaged';
  const isMeant = await ask(text, { yes: own(isDamaged ? 'anew' : 'load'), no: own('later') });
  if (isMeant) await (isDamaged ? startAnew(file) : restartApp());
};
