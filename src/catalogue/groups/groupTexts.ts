import { ownTexts } from '@/foundation/texts/ownTexts';

export const groupText = ownTexts({
  en: { all_members: 'All items of the group', outstanding: 'O/S', added: '@goods added' },
  zh: { all_members: '组别内所有产品', outstanding: '未交', added: '已添加 @goods' },
});
