import { ownTexts } from '@/foundation/texts/ownTexts';

export const groupText = ownTexts({
  en: {
    all_members: 'All items of the group',
    outstanding: 'O/S',
    added: '@goods added',
    no_groups: 'Your office has not set up the catalogue yet.',
  },
  zh: {
    all_members: '组别内所有产品',
    outstanding: '未交',
    added: '已添加 @goods',
    no_groups: '公司后台尚未设置产品目录。',
  },
});
