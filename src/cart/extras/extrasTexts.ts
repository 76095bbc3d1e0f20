import { ownTexts } from '@/foundation/texts/ownTexts';

/** Texts of the document details. */
export const extrasText = ownTexts({
  en: {
    create_do: 'Create a DO together',
    choose: 'Choose @name',
    selected: '@count Selected',
    example: 'Ex: 10',
  },
  zh: {
    create_do: '同时开出货单',
    choose: '选择@name',
    selected: '已选 @count 项',
    example: '例：10',
  },
});
