import { report } from '@/foundation/report';
import type { Condition } from '../engine/conditions';
import type { FieldOf, TableName } from '../schema/tables';
import { readPredicate } from './predicate';

/** A filter that the back office wrote. One that can't be read is told and hides nothing. */
export const officeFilter = <T extends TableName>(
  table: T,
  text: string | null | undefined,
): Condition<FieldOf<T>>[] => {
  if (!text?.trim()) return [];
  try {
    return [readPredicate(table, text)];
  } catch (error) {
    report(error, `filtering ${table}`);
    return [];
  }
};
