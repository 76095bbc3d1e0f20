import { ownTexts } from '@/foundation/texts/ownTexts';

/** What the cart says beyond the shared texts. */
export const cartText = ownTexts({
  en: {
    not_cleared: 'The cart could not be cleared.',
    below_zero: 'The total is below zero. Money is given back with a credit note.',
    empty_cart: 'Search for a product to begin.',
    no_customer: 'Choose the customer, then search for a product.',
    other_price: 'One line keeps a price that is not the one for @customer.',
    other_prices: '@count lines keep prices that are not those for @customer.',
    scan_barcode: 'Scan barcode',
    line_order: 'Sequence',
    sort: 'Sort',
    print: 'Print',
    share_pdf: 'PDF',
    delivery: 'Delivery',
  },
  zh: {
    not_cleared: '无法清空。',
    below_zero: '总额低于零。退款请使用退货单。',
    empty_cart: '请搜索产品开始。',
    no_customer: '请先选择客户，再搜索产品。',
    other_price: '有 1 行保留的价格不是 @customer 的价格。',
    other_prices: '有 @count 行保留的价格不是 @customer 的价格。',
    scan_barcode: '扫描条码',
    line_order: '顺序',
    sort: '排序',
    print: '打印',
    share_pdf: 'PDF',
    delivery: '送货',
  },
});
