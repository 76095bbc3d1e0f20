import { ownTexts } from '@/foundation/texts/ownTexts';

/** Texts for purchase requests. */
const own = {
  en: {
    add: 'ADD NEW ITEM',
    empty: 'What do you need? Add the first item.',
    no_answer: 'No reply: the office may or may not have it. Transfer it again.',
    there: 'The office has this request',
    cancel_there:
      'The office may already be working on request @id. If you delete it here, it is cancelled there too. Delete it?',
    items: '@count ITEMS',
    filter_type: 'Date filter type',
    no_drafts: 'No drafts for these days and this location.',
    none: 'No requests for these days and this location.',
    further: 'Two months back and ahead',
    done: 'DONE',
    period: 'Period',
  },
  zh: {
    add: '添加产品',
    empty: '需要什么？请添加第一个产品。',
    no_answer: '没有收到回应，公司后台可能已收到。请再次发送。',
    there: '公司后台已收到此申请',
    cancel_there: '公司后台可能已在处理申请 @id。在此删除会同时取消该申请。要删除吗？',
    items: '@count 项',
    filter_type: '日期类型',
    no_drafts: '这些日期和地点没有草稿。',
    none: '这些日期和地点没有申请。',
    further: '搜索前后各两个月',
    done: '完成',
    period: '日期范围',
  },
} as const;

export const requestText = ownTexts(own);
