/*
 * Holds the wording of the customer's statement and its history in English and Chinese, and
 * returns the set for the language in use.
 */
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/**
 * A key added to one language is needed in the other as well. The signed_at text ends in its own
 * colon, since the history screen only appends a space and the time.
 */
const own = {
  en: {
    select: 'Select',
    cancel: 'Cancel',
    view: 'View',
    history: 'History',
    generate: 'Generate Statement',
    sign: 'Sign Monthly Statement',
    not_loaded: 'The statement could not be loaded. Check the connection, then try again.',
    no_details: 'Loading invoices failed. Please try again later.',
    no_history: 'The history could not be loaded. Please try again later.',
    nothing_signed: 'You have not signed any documents yet.',
    signed_at: 'Signed at:',
    signed_here: 'Choose documents on the statement and sign them to find them here.',
    no_documents: 'Invoices and payments appear here once the seller has entered them.',
  },
  zh: {
    select: '选择',
    cancel: '取消',
    view: '查看',
    history: '历史记录',
    generate: '生成月结单',
    sign: '签署月结单',
    not_loaded: '无法载入月结单。请检查网络连接，然后重试。',
    no_details: '无法载入文件，请稍后再试。',
    no_history: '无法载入历史记录，请稍后再试。',
    nothing_signed: '您还没有签署过文件。',
    signed_at: '签署时间：',
    signed_here: '在月结单中选择文件并签名后，即可在这里查看。',
    no_documents: '卖家录入发票和付款后，会显示在这里。',
  },
} as const;

/**
 * Call it when the text is needed, as useDocumentChoice does for its error message, so that a
 * change of language is picked up.
 */
export const ownStatementTexts = () => inCurrentLanguage(own);
