import { ownTexts } from '@/foundation/texts/ownTexts';

export const resetText = ownTexts({
  en: {
    lost: 'Not sent yet, and lost by a reset: @what.',
    unknown: 'The data of a company can’t be read. What was not sent of them is lost by a reset.',
    failed:
      'Not everything could be deleted. Close other apps or free up space on this phone, then try again.',
  },
  zh: {
    lost: '尚未发送，重置后将丢失：@what。',
    unknown: '有公司的资料无法读取，其中未发送的内容重置后将丢失。',
    failed: '未能删除所有资料。请关闭其他应用或释放手机空间，然后重试。',
  },
});
