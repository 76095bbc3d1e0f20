import { ownTexts } from '@/foundation/texts/ownTexts';

/** What the cart says beyond the shared texts. */
export const cartText = ownTexts({
  en: {
    not_cleared: 'The cart could not be cleared. Please try again.',
    below_zero: 'The total is below zero. To refund the customer, make a credit note instead.',
    empty_cart: 'Search for a product to begin.',
    no_customer: 'Choose the customer, then search for a product.',
    other_price: "1 item still has another price than @customer's. Check it before you save.",
    other_prices: "@count items still have other prices than @customer's. Check them before you save.",
    scan_barcode: 'Scan barcode',
    line_order: 'Sequence',
    sort: 'Sort',
    print: 'Print',
    share_pdf: 'PDF',
    delivery: 'Delivery',
    find_line: 'Find in this document',
  },
  zh: {
    not_cleared: '购物车无法清空，请重试。',
    below_zero: '总额低于零。退款请使用退货单。',
    empty_cart: '请搜索产品开始。',
    no_customer: '请先选择客户，再搜索产品。',
    other_price: '有 1 项产品的价格不是 @customer 的价格，保存前请检查。',
    other_prices: '有 @count 项产品的价格不是 @customer 的价格，保存前请检查。',
    scan_barcode: '扫描条码',
    line_order: '顺序',
    sort: '排序',
    print: '打印',
    share_pdf: 'PDF',
    delivery: '送货',
    find_line: '在此文件中查找',
  },
});
