import { isDeviceFull } from '@/platform/isDeviceFull';
import { currentLanguage } from '../state/currentLanguage';
import { ownTexts } from './ownTexts';

/** What to do when the device has no space left to save anything. */
export const fullDeviceText = ownTexts({
  en: {
    full: 'This device is full: your latest changes are not saved. Keep Ventora open, free up space, then try again.',
    scarce: 'This device is full. Free up space soon: there is room for only a few more entries.',
  },
  zh: {
    full: '此设备空间已满：您最新的更改尚未保存。请保持 Ventora 打开，释放空间，然后重试。',
    scarce: '此设备空间已满。请尽快释放空间：只能再保存少量内容。',
  },
});

/** Explains an error that has interrupted what the user was doing. */
export const failureText = (error: unknown): string =>
  isDeviceFull(error) ? fullDeviceText('full') : currentLanguage.language().err_msg;
