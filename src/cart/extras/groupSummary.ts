import { enteredAt, type UdfFields, type UdfGroup } from '@/documents/fields/udf';
import { UDF_CHECK, UDF_SELECT } from '@/foundation/constants/values';
import { extrasText } from './extrasTexts';

/** The selected options of a group in one line. Options that the company has since removed count as none. */
export const groupSummary = (group: UdfGroup, fields: readonly UdfFields[]): string => {
  const own = fields.filter((field) => field.code === group.code && field.type === group.type);
  const none = extrasText('choose', { name: group.name });
  if (own.length === 0) return none;
  if (group.type === UDF_CHECK) return extrasText('selected', { count: own.length });
  const chosen = group.options?.find((_option, place) => enteredAt(own, group, place));
  return (group.type === UDF_SELECT && chosen?.name) || none;
};
