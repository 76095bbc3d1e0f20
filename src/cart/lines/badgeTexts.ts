import { ownTexts } from '@/foundation/texts/ownTexts';

/** Texts of the badges. */
export const badgeText = ownTexts({
  en: {
    is_return: 'RETURN',
    invoice: 'Invoice: @code - @quantities',
    quantity: 'QTY @quantity',
    is_dob: 'DELIVERY ON BEHALF',
    is_exchange: 'AS EXCHANGE ITEM',
    project: 'Project: @text',
    batch: 'Batch: @text',
    serial: 'Serial: @text',
    warehouse: 'Warehouse: @text',
    length: 'Length: @text',
    converted: '@length Converted: @feet',
    bundle: 'BUNDLE',
    exchanged: '@count EXCHANGE ITEM',
    several_exchanged: '@count EXCHANGE ITEMS',
  },
  zh: {
    is_return: '退货',
    invoice: '发票：@code - @quantities',
    quantity: '数量 @quantity',
    is_dob: '代送货',
    is_exchange: '换货产品',
    project: '项目：@text',
    batch: '批次：@text',
    serial: '序列号：@text',
    warehouse: '仓库：@text',
    length: '长度：@text',
    converted: '@length 换算：@feet',
    bundle: '组合',
    exchanged: '@count 换货产品',
    several_exchanged: '@count 换货产品',
  },
});
