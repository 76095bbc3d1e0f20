import { ownTexts } from '@/foundation/texts/ownTexts';

/** What the saved documents say beyond the shared texts. */
export const savedText = ownTexts({
  en: {
    all_sent: '@all documents transferred',
    some_sent: '@sent of @all documents transferred. Each of the others says why it is still here.',
    no_connection: '@sent of @all documents transferred. Then the connection was gone.',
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
  },
  zh: {
    all_sent: '已发送 @all 份文件',
    some_sent: '已发送 @all 份文件中的 @sent 份。其余文件各自说明了原因。',
    no_connection: '已发送 @all 份文件中的 @sent 份，之后网络中断。',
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
  },
});
