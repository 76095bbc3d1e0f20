import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What statements say beyond the shared texts. */
const own = {
  en: {
    number: 'No.',
    transaction: 'Trans.',
    amount: 'Amt.',
    balance: 'Bal.',
    created: 'Created Date',
    due: 'Due Date',
    overdue: 'Over due',
    unapplied: 'Unapplied',
    sales: 'SALES',
    outstanding: 'OUTSTANDING',
    print: 'PRINT',
  },
  zh: {
    number: '编号',
    transaction: '单据',
    amount: '金额',
    balance: '余额',
    created: '开单日期',
    due: '到期日',
    overdue: '已过期',
    unapplied: '未抵销',
    sales: '销售额',
    outstanding: '欠款',
    print: '打印',
  },
} as const;

type StatementText = keyof (typeof own)['en'];

export const statementText = (key: StatementText): string => inCurrentLanguage(own)[key];
