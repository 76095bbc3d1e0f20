/*
 * Supplies the wording of the stock transfer screens in English and Chinese. Both language objects
 * hold the same keys, and the table goes through `ownTexts` once, when the module loads, to become
 * the exported lookup. A new key belongs in both languages.
 */
import { ownTexts } from '@/foundation/texts/ownTexts';

/** What stock transfers say beyond the shared texts. */
const own = {
  en: {
    add: 'Add products',
    scan: 'Scan a barcode',
    templates: 'Stock templates',
    lines: 'Items in this transfer: @count',
    empty: 'No products yet. Add some, scan them, or load a template.',
    none_saved: 'No stock transfers are waiting on this phone.',
    no_answer: 'No reply: the office may or may not have it. It is still under Saved: transfer it again.',
    kept: 'It is still under Saved. Correct it, then transfer it again.',
    qty: 'QTY',
    pdf: 'PDF',
    no_template: 'No stock transfer template was found',
    no_pdf: 'Cannot generate pdf',
    print: 'Print',
    inactive: 'This product is no longer active. Only its note can be changed.',
    scan_remark: 'Do you with to scan any remark?\nE.g: Serial number / batch ID / store location',
    aim: 'Aim at the code',
    load_own: 'Own stock',
    delete_line: 'Delete item',
  },
  zh: {
    add: '添加产品',
    scan: '扫描条码',
    templates: '库存模板',
    lines: '转移产品数：@count',
    empty: '还没有产品。请添加、扫描或载入模板。',
    none_saved: '此手机没有待发送的库存转移。',
    no_answer: '没有收到回应，公司后台可能已收到。记录仍在“已保存”里，请再次发送。',
    kept: '记录仍在“已保存”里，请修改后再次发送。',
    qty: '数量',
    pdf: 'PDF',
    no_template: '找不到库存转移的模板',
    no_pdf: '无法生成 PDF',
    print: '打印',
    inactive: '此产品已停用，只能更改备注。',
    scan_remark: '要扫描备注吗？\n例如：序列号 / 批次 / 存放位置',
    aim: '请对准条码',
    load_own: '我的库存',
    delete_line: '删除此产品',
  },
} as const;

export const transferText = ownTexts(own);
