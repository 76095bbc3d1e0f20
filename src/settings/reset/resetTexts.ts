import { ownTexts } from '@/foundation/texts/ownTexts';

export const resetText = ownTexts({
  en: {
    lost: 'Not sent yet, and deleted for good by a reset: @what.',
    unknown:
      'One company’s data can’t be read. Anything in it that was not sent is deleted for good by a reset.',
    failed:
      'Not everything could be deleted. Close other apps or free up space on this phone, then try again.',
  },
  zh: {
    lost: '尚未发送，重置后会永久删除：@what。',
    unknown: '有一家公司的资料无法读取，其中未发送的内容重置后会永久删除。',
    failed: '未能删除所有资料。请关闭其他应用或释放手机空间，然后重试。',
  },
});
