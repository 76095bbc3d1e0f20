import { ownTexts } from '@/foundation/texts/ownTexts';

/** Texts of the list of saved documents. */
export const savedText = ownTexts({
  en: {
    all_sent: '@all documents transferred',
    some_sent: '@sent of @all documents transferred. Each one left here shows why.',
    no_connection:
      '@sent of @all documents transferred, then the connection was lost. The rest are still saved here: transfer them later.',
    select_all: 'Select all',
    convert: 'Convert',
    converted: '@ids: now a saved @type',
    copy: 'Copy',
    copied: '@id is saved as a copy of @source, for @customer',
    not_copied: '@source could not be copied. Please try again.',
    sales: 'SALES ORDER',
    invoice: 'INVOICE',
    credit: 'CREDIT NOTE',
    consign: 'CONSIGNMENT',
    quotation: 'QUOTATION',
    cash: 'CASH SALES',
    saved_here: 'Documents that you save stay here until they are transferred.',
    new_document: 'New document',
  },
  zh: {
    all_sent: '已发送 @all 份文件',
    some_sent: '@all 份文件已发送 @sent 份，其余文件旁有未发送的原因。',
    no_connection: '@all 份文件已发送 @sent 份，之后网络中断。其余文件仍保存在此，请稍后发送。',
    select_all: '全选',
    convert: '转换',
    converted: '@ids 现在是已保存的@type',
    copy: '复制',
    copied: '已把 @source 复制为 @id，客户：@customer',
    not_copied: '@source 无法复制，请重试。',
    sales: '销售订单',
    invoice: '发票',
    credit: '退货单',
    consign: '寄售',
    quotation: '报价单',
    cash: '现金销售',
    saved_here: '您保存的文件会在这里等待发送。',
    new_document: '新建文件',
  },
});
