import { MONTHS } from '@/foundation/helper/datePatterns';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { ownTexts } from '@/foundation/texts/ownTexts';

/** Texts of the statement screens. */
const own = {
  en: {
    number: 'No.',
    transaction: 'Trans.',
    amount: 'Amt.',
    balance: 'Bal.',
    created: 'Created Date',
    overdue: 'Over due',
    unapplied: 'Unapplied',
    sales: 'SALES',
    outstanding: 'OUTSTANDING',
    print: 'PRINT',
    post_dated: 'Post Dated',
    generate: 'GENERATE',
    overdue_total: 'Overdue',
    today: 'As per today',
    not_loaded: 'The statement could not be loaded. Check the connection, then try again.',
    reconciliation: 'Reconciliation',
    confirm: 'Confirm',
    signature: 'Your Signature',
    confirmed: 'Document #@code has been confirmed',
    not_confirmed: 'Confirm documents failed. Please try again later.',
    not_uploaded: 'Something went wrong. Please try again later.',
    none_left: 'There is nothing left to confirm.',
    Invoice: 'Invoice',
    Debit: 'Debit',
    Credit: 'Credit',
    Receipt: 'Receipt',
    All: 'All',
    month: '@name, @year',
    no_documents: 'The office has no documents of this customer for these months.',
    empty_month: 'The office has no documents of this customer for this month.',
    none_post_dated: 'No cheque or document of this customer has a date to come.',
    nothing_owed: 'This customer has paid everything.',
  },
  zh: {
    number: '编号',
    transaction: '文件',
    amount: '金额',
    balance: '余额',
    created: '开单日期',
    overdue: '已逾期',
    unapplied: '未抵销',
    sales: '销售额',
    outstanding: '欠款',
    print: '打印',
    post_dated: '期票',
    generate: '生成',
    overdue_total: '逾期',
    today: '截至今天',
    not_loaded: '无法载入月结单。请检查网络连接，然后重试。',
    reconciliation: '对账',
    confirm: '确认',
    signature: '您的签名',
    confirmed: '文件 #@code 已确认',
    not_confirmed: '确认文件失败，请稍后再试。',
    not_uploaded: '出现错误，请稍后再试。',
    none_left: '没有需要确认的文件。',
    Invoice: '发票',
    Debit: '借项单',
    Credit: '退货单',
    Receipt: '收据',
    All: '全部',
    month: '@year年@number月',
    no_documents: '公司后台没有此客户这几个月的文件。',
    empty_month: '公司后台没有此客户这个月的文件。',
    none_post_dated: '此客户没有未到期的支票或文件。',
    nothing_owed: '此客户已付清所有款项。',
  },
} as const;

/**
 * Takes the values for the `@` words as an optional second argument, as `monthText` does below.
 */
export const statementText = ownTexts(own);

/** A document type such as "Invoice", in the user's language. */
export const typeText = (type: string): string =>
  (inCurrentLanguage(own) as Readonly<Record<string, string>>)[type] ?? type;

/** A month of an account, such as "March, 2024" or "All", in the user's language. */
export const monthText = (month: string): string => {
  // "March, 2024" splits into "March" and "2024"; "All" has no comma, so the year becomes empty.
  const [name = '', year = ''] = month.split(', ');
  // `indexOf` gives -1 for a name that isn't a month, so 0 stands for "not a month"; "March" gives
  // 3.
  const number = MONTHS.indexOf(name) + 1;
  // Passes both name and number because the languages use different ones: "March, 2024" in
  // English, "2024年3月" in Chinese. Without a month the whole text is looked up, so "All" becomes
  // "全部".
  return number === 0 ? typeText(month) : statementText('month', { name, year, number });
};
