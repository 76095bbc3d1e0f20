import { ownTexts } from '@/foundation/texts/ownTexts';

/** The cart's own texts. */
export const cartText = ownTexts({
  en: {
    not_cleared: 'The cart could not be cleared. Please try again.',
    below_zero: 'The total is below zero. To refund the customer, make a credit note instead.',
    empty_cart: 'Search for a product to begin.',
    no_customer: 'Choose the customer, then search for a product.',
    scan_barcode: 'Scan barcode',
    line_order: 'Sequence',
    sort: 'Sort',
    print: 'Print',
    share_pdf: 'PDF',
    delivery: 'Delivery',
    find_line: 'Find in this document',
    document_gone: 'This document is no longer on this phone.',
    to_saved: 'Saved documents',
    no_places: 'Your office has set up no delivery places yet.',
  },
  zh: {
    not_cleared: '购物车无法清空，请重试。',
    below_zero: '总额低于零。退款请使用退货单。',
    empty_cart: '请搜索产品开始。',
    no_customer: '请先选择客户，再搜索产品。',
    scan_barcode: '扫描条码',
    line_order: '顺序',
    sort: '排序',
    print: '打印',
    share_pdf: 'PDF',
    delivery: '送货',
    find_line: '在此文件中查找',
    document_gone: '此文件已不在此手机上。',
    to_saved: '已保存的文件',
    no_places: '公司后台尚未设置送货地点。',
  },
});
