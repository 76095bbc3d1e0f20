import { ownTexts } from '@/foundation/texts/ownTexts';

export const pickerText = ownTexts({
  en: {
    attribute: 'ATTRIBUTE NAME',
    size: 'SIZE / VALUE',
    made: 'Mfg: @date',
    expires: 'Exp: @date',
    last_purchase: 'LAST PURCHASE',
  },
  zh: {
    attribute: '属性名称',
    size: '尺寸 / 规格',
    made: '生产日期：@date',
    expires: '有效期至：@date',
    last_purchase: '上次购买',
  },
});
