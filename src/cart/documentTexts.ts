import { ownTexts } from '@/foundation/texts/ownTexts';

/** Texts about sent and deleted documents. */
export const documentText = ownTexts({
  en: {
    no_answer: 'No reply: the office may or may not have this document. Transfer it again to make sure.',
    refused: 'It is still in your saved documents. Correct it, then transfer it again.',
    cancel_there: 'Delete here and at the office',
    keep_note: 'Delete, but keep the credit note',
    told_later: 'The office will be informed when you are online.',
  },
  zh: {
    no_answer: '没有收到回应，公司后台可能已收到。请再次发送以确认。',
    refused: '文件仍在“已保存”里，请修改后再次发送。',
    cancel_there: '从手机删除，并在公司后台取消',
    keep_note: '删除，但保留退货单',
    told_later: '有网络后会自动通知公司后台。',
  },
});
