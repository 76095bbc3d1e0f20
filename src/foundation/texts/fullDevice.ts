import { isDeviceFull } from '@/platform/isDeviceFull';
import { currentLanguage } from '../state/currentLanguage';
import { ownTexts } from './ownTexts';

/** What to do when nothing can be saved, mostly because the device has no space left. */
export const fullDeviceText = ownTexts({
  en: {
    full: 'This device is full: your latest changes are not saved. Keep Ventora open, free up space, then try again.',
    scarce: 'This device is full. Free up space soon: there is room for only a few more entries.',
    closed:
      'The browser has closed Ventora’s storage. Note down your latest entries, then load this page again.',
  },
  zh: {
    full: '此设备空间已满：您最新的更改尚未保存。请保持 Ventora 打开，释放空间，然后重试。',
    scarce: '此设备空间已满。请尽快释放空间：只能再保存少量内容。',
    closed: '浏览器已关闭 Ventora 的存储空间。请记下最近输入的内容，然后重新加载此页面。',
  },
});

/** Explains an error that has interrupted what the user was doing. */
export const failureText = (error: unknown): string =>
  isDeviceFull(error) ? fullDeviceText('full') : currentLanguage.language().err_msg;
