import { ownTexts } from '@/foundation/texts/ownTexts';

/** Texts of the insight screen. */
export const insightText = ownTexts({
  en: {
    searched: 'Searched for @count customers',
    customer: 'Found @count customer',
    customers: 'Found @count customers',
    invoice: 'Found @count invoice',
    invoices: 'Found @count invoices',
    period: 'Searched from @start to @end',
    sales: 'Sales',
    sold: 'SL',
    credit: 'C/R',
    outstanding: 'O/S',
    overdue: 'OVD',
    no_term: 'TERM CODE MISSING',
    none_due: 'No customer has anything due in this time. Choose another one above.',
    none_open: 'No open invoices with this term and these dates. Choose others above.',
  },
  zh: {
    searched: '搜索了 @count 个客户',
    customer: '找到 @count 个客户',
    customers: '找到 @count 个客户',
    invoice: '找到 @count 张发票',
    invoices: '找到 @count 张发票',
    period: '搜索范围：@start 至 @end',
    sales: '销售',
    sold: '销售',
    credit: '信用额度',
    outstanding: '欠款',
    overdue: '逾期',
    no_term: '缺少付款期限代码',
    none_due: '这段时间没有客户有到期款项。请在上方选择其他时间。',
    none_open: '没有符合此付款期限和日期的未付发票。请在上方更改。',
  },
});
