import { ownTexts } from '@/foundation/texts/ownTexts';

/** What the catalogue says beyond the shared texts. */
export const groupText = ownTexts({
  en: { all_members: 'All items of the group', outstanding: 'O/S' },
  zh: { all_members: '组别内所有产品', outstanding: '未交' },
});
