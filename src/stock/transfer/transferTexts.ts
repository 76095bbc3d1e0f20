import { ownTexts } from '@/foundation/texts/ownTexts';

/** What stock transfers say beyond the shared texts. */
const own = {
  en: {
    add: 'Add products',
    scan: 'Scan a barcode',
    templates: 'Stock templates',
    lines: 'Lines of the transfer: @count',
    empty: 'No products yet. Add some, scan them, or load a template.',
    none_saved: 'No stock transfers are waiting on this phone.',
    no_answer: 'No answer came. It is kept under Saved: transfer it again from here or there.',
    kept: 'It is kept under Saved.',
    qty: 'QTY',
    pdf: 'PDF',
    no_template: 'No stock transfer template was found',
    no_pdf: 'Cannot generate pdf',
    print: 'Print',
    inactive: 'This product is no longer active. Only its note can be changed.',
    scan_remark: 'Do you with to scan any remark?\nE.g: Serial number / batch ID / store location',
    aim: 'Aim at the code',
    load_own: 'Own stock',
    delete_line: 'Delete line',
  },
  zh: {
    add: '添加产品',
    scan: '扫描条码',
    templates: '库存模板',
    lines: '调拨行数：@count',
    empty: '还没有产品。请添加、扫描或载入模板。',
    none_saved: '此手机没有待发送的库存调拨。',
    no_answer: '没有回应。已保存在“已保存”中，可从这里或那里再次发送。',
    kept: '已保存在“已保存”中。',
    qty: '数量',
    pdf: 'PDF',
    no_template: '找不到库存转移的模板',
    no_pdf: '无法生成 PDF',
    print: '打印',
    inactive: '此产品已停用，只能更改备注。',
    scan_remark: '要扫描备注吗？\n例如：序列号 / 批次 / 存放位置',
    aim: '请对准条码',
    load_own: '自己的库存',
    delete_line: '删除此行',
  },
} as const;

export const transferText = ownTexts(own);
