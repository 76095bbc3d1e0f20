import { ownTexts } from '@/foundation/texts/ownTexts';

/** Texts for visits. */
const own = {
  en: {
    title: 'Check-In',
    check_in: 'CHECK IN',
    check_out: 'CHECK OUT',
    in: 'IN',
    check: 'CHECK',
    out: 'OUT',
    photos: 'Photos',
    add_document: 'Create a document',
    last_updated: 'Location last updated at: @time',
    count_saved: 'The stock take at @customer is saved as a draft.',
    other_visit: 'For another customer, start a new check-in.',
    other_cart: 'The document you are working on has @count items for @before. Change it to @customer?',
    change: 'Change customer',
    save_first: 'Save it for @before first',
    other_customer:
      'You are checked in at @before. Was that a mistake, or do you begin a new visit to @customer? A new visit drops what you entered: check out first to keep it.',
    correct: 'Correct the customer',
    new_visit: 'Begin a new visit',
    counting: 'STOCK TAKE',
    also_deleted: 'These documents are deleted, too:',
    empty_document: 'This document has no items. Delete it, and go on with the visit?',
    incomplete: 'These documents have required fields that are still empty. Fill them in first:',
    none_saved: 'No visits are waiting to be transferred.',
    saved_here: 'Visits that you save stay here until they are transferred.',
    saved: 'The visit to @customer is saved.',
  },
  zh: {
    title: '签到',
    check_in: '签到',
    check_out: '签退',
    in: '签到',
    check: '待机',
    out: '签退',
    photos: '照片',
    add_document: '新建文件',
    last_updated: '位置更新时间：@time',
    count_saved: '@customer 的盘点已存为草稿。',
    other_visit: '要拜访其他客户，请新建签到。',
    other_cart: '正在编辑的文件有 @count 项产品是给 @before 的。要改为 @customer 吗？',
    change: '更换客户',
    save_first: '先保存 @before 的文件',
    other_customer:
      '您已在 @before 签到。是选错了客户，还是要在 @customer 开始新签到？开始新签到会清除已输入的内容；如需保留，请先签退。',
    correct: '更正客户',
    new_visit: '开始新签到',
    counting: '盘点',
    also_deleted: '以下文件也会删除：',
    empty_document: '此文件没有产品。要删除文件并继续吗？',
    incomplete: '以下文件有必填项尚未填写，请先填写：',
    none_saved: '没有待发送的签到。',
    saved_here: '您保存的签到会在这里等待发送。',
    saved: '@customer 的签到已保存。',
  },
} as const;

export type VisitText = keyof (typeof own)['en'];

export const visitText = ownTexts<VisitText>(own);
