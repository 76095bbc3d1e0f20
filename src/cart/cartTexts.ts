import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What the cart says beyond the shared texts. */
const own = {
  en: {
    try_again: 'It is still here. Check the connection and transfer it again, or save it for later.',
    mend_it: 'It is still here. Change it and transfer it again, or save it for later.',
    may_have_arrived:
      'This document may have reached the office already. Connect to the internet to clear it, or save it.',
    empty_cart: 'Search for a product to begin.',
    scan_barcode: 'Scan barcode',
    line_order: 'Sequence',
    sort: 'Sort',
    print: 'Print',
    share_pdf: 'PDF',
    delivery: 'Delivery',
    saving: 'Saving…',
    transferring: 'Transferring…',
    clearing: 'Clearing…',
  },
  zh: {
    try_again: '文件仍在这里。请检查网络后再发送，或先保存。',
    mend_it: '文件仍在这里。请修改后再发送，或先保存。',
    may_have_arrived: '此文件可能已送达公司。请连接网络后再清除，或先保存。',
    empty_cart: '请搜索产品开始。',
    scan_barcode: '扫描条码',
    line_order: '顺序',
    sort: '排序',
    print: '打印',
    share_pdf: 'PDF',
    delivery: '送货',
    saving: '正在保存…',
    transferring: '正在发送…',
    clearing: '正在清除…',
  },
} as const;

type CartText = keyof (typeof own)['en'];

export const cartText = (key: CartText): string => inCurrentLanguage(own)[key];
