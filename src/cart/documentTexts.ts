import { ownTexts } from '@/foundation/texts/ownTexts';

/** What is said of a document that was sent or is deleted. */
export const documentText = ownTexts({
  en: {
    no_answer: 'No answer came. The office may have it: transfer it again, or cancel it there.',
    refused: 'It is among the saved documents.',
    open: 'Open it',
    again: 'Transfer again',
    cancel_there: 'Cancel it at the office',
    later: 'Later',
    see: 'See',
    keep_note: 'Delete, but keep the credit note',
    told_later: 'The office is told as soon as there is a connection.',
  },
  zh: {
    no_answer: '没有收到回应。公司可能已收到：请再次发送，或在公司取消。',
    refused: '文件在已保存的文件中。',
    open: '打开',
    again: '再次发送',
    cancel_there: '在公司取消',
    later: '稍后',
    see: '查看',
    keep_note: '删除，但保留贷记单',
    told_later: '有网络后会立即通知公司。',
  },
});
