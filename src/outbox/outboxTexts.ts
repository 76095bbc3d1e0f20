import { ownTexts } from '@/foundation/texts/ownTexts';

/** Messages about sending that apply to all kinds of records. */
const own = {
  en: {
    here: 'Saved on this phone',
    draft_there: 'Draft at the office',
    not_transferred: 'Not transferred yet · draft at the office',
    not_ordered: 'Not ordered yet · draft at the office',
    refused: 'Not accepted: @reason',
    saved_since: 'Changed since the office refused it (@reason). Transfer it again.',
    no_answer: 'No reply: the office may or may not have it. Transfer it again, or delete it here and there.',
    no_answer_for_good: 'No reply: the office may or may not have it. Transfer it again to make sure.',
    unsent: 'There is no connection. It is saved on this phone: transfer it later.',
    changed_on_way: 'The office has an earlier version. Transfer it again.',
    not_deleted: 'Not deleted at the office: @reason',
    waits: 'Sent automatically when you are online',
    deleted: 'Deleted here. The office hears of it when you are online.',
    waiting: 'Waiting…',
    sending: 'Being sent…',
    deleting: 'Being deleted…',
    photo: 'Sending photo @place of @all…',
    no_items: 'This document has no items. Add some, or delete it.',
    it_changed: 'It was changed while it was being sent. Transfer it again.',
    not_here: 'It is no longer on this phone.',
    stays: 'Not at the office yet: @what. Nothing is lost: it stays on this phone.',
    told_refused: '@name was not accepted: @reason',
    told_not_cancelled: 'The office did not cancel @name: @reason',
  },
  zh: {
    here: '已保存在此手机',
    draft_there: '公司后台有草稿',
    not_transferred: '尚未发送 · 公司后台有草稿',
    not_ordered: '尚未下单 · 公司后台有草稿',
    refused: '公司后台未接受：@reason',
    saved_since: '公司后台未接受（@reason），之后已修改，请再次发送。',
    no_answer: '没有收到回应，公司后台可能已收到。请再次发送，或删除（公司后台也会取消）。',
    no_answer_for_good: '没有收到回应，公司后台可能已收到。请再次发送以确认。',
    unsent: '没有网络。已保存在此手机上，请稍后发送。',
    changed_on_way: '公司后台收到的是较早的版本，请再次发送。',
    not_deleted: '公司后台未删除：@reason',
    waits: '有网络后会自动发送给公司后台',
    deleted: '已在此删除。有网络后会通知公司后台。',
    waiting: '等待中…',
    sending: '正在发送…',
    deleting: '正在删除…',
    photo: '正在发送照片 @place/@all…',
    no_items: '文件里没有产品。请添加产品，或删除文件。',
    it_changed: '发送途中内容有更改，请再次发送。',
    not_here: '已不在此手机上。',
    stays: '公司尚未收到：@what。内容仍保存在此手机上，不会丢失。',
    told_refused: '公司后台未接受 @name：@reason',
    told_not_cancelled: '公司后台未取消 @name：@reason',
  },
} as const;

/**
 * The union of the keys in the English block, so a key added or renamed there changes this type
 * too.
 */
type OutboxText = keyof (typeof own)['en'];

/**
 * Values go by name, so each language can place them where its grammar needs them:
 * `outboxText('refused', { reason: 'Only 2 left' })` gives "Not accepted: Only 2 left" in English.
 * A renamed placeholder must change in both languages and in the callers.
 */
export const outboxText = ownTexts<OutboxText>(own);
