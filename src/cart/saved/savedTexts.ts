import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What the saved documents say beyond the shared texts. */
const own = {
  en: {
    here: 'Saved on this phone',
    draft_there: 'Draft at the office',
    refused: 'Not accepted: @reason',
    saved_since: 'Saved again since it was not accepted: @reason',
    no_answer: 'No answer from the office. It is still here: transfer it again.',
    unfinished: 'Not all of it went through. Transfer it again.',
    not_deleted: 'Not deleted at the office yet. Delete it again.',
    waiting: 'Waiting...',
    sending: 'Being sent...',
    deleting: 'Being deleted...',
    all_sent: '@all documents are transferred',
    some_sent: '@sent of @all documents are transferred. Each of the others says why it is still here.',
    select_all: 'Select all',
    convert: 'Convert',
    copy: 'Copy',
  },
  zh: {
    here: '已保存在此手机',
    draft_there: '公司已有草稿',
    refused: '未被接受：@reason',
    saved_since: '未被接受后已重新保存：@reason',
    no_answer: '公司没有回应。文件仍在这里，请再次发送。',
    unfinished: '未能全部完成，请再次发送。',
    not_deleted: '公司尚未删除此文件，请再次删除。',
    waiting: '等待中...',
    sending: '正在发送...',
    deleting: '正在删除...',
    all_sent: '已发送 @all 份文件',
    some_sent: '已发送 @all 份文件中的 @sent 份。其余文件各自说明了原因。',
    select_all: '全选',
    convert: '转换',
    copy: '复制',
  },
} as const;

type SavedText = keyof (typeof own)['en'];

/** With the values for the marks in it. */
export const savedText = (key: SavedText, values: Readonly<Record<string, string | number>> = {}): string =>
  Object.entries(values).reduce(
    (text, [mark, value]) => text.replace(`@${mark}`, () => String(value)),
    inCurrentLanguage(own)[key],
  );
