import { tell } from '@/foundation/messages';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { report } from '@/platform/report';
import type { Condition } from '../engine/conditions';
import type { FieldOf, TableName } from '../schema/tables';
import { readPredicate } from './predicate';

const own = {
  en: {
    unreadable:
      'A filter set by your company does not work, so everything is shown. Please tell your office: @filter',
  },
  zh: { unreadable: '公司设置的筛选条件无效，因此显示全部内容。请通知公司后台：@filter' },
} as const;

/** Lists are filtered at every keystroke; one warning is enough. */
const told = new Set<string>();

const tellOnce = (text: string): void => {
  if (told.has(text)) return;
  told.add(text);
  tell(inCurrentLanguage(own).unreadable.replace('@filter', text.slice(0, 80)), 'warning');
};

/** A filter written in the back office. An invalid one is reported to the user and filters nothing. */
export const officeFilter = <T extends TableName>(
  table: T,
  text: string | null | undefined,
): Condition<FieldOf<T>>[] => {
  if (!text?.trim()) return [];
  try {
    return [readPredicate(table, text)];
  } catch (error) {
    report(error, `reading the filter of ${table}`);
    tellOnce(text);
    return [];
  }
};
