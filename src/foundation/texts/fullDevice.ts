import { ownTexts } from './ownTexts';

/** What to do when the device has no space left to save anything. */
export const fullDeviceText = ownTexts({
  en: {
    full: 'This device is full: your latest changes are not saved. Keep Ventora open, free up space, then try again.',
  },
  zh: { full: '此设备空间已满：您最新的更改尚未保存。请保持 Ventora 打开，释放空间，然后重试。' },
});
