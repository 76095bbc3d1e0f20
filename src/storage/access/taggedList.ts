import type { CompanyStore } from '../schema/tables';

/**
 * Remembers the tags of customer lists, so that the server sends a list only if it has changed. Whatever changes
 * the customers deletes all tags (`describes` in their table): the next download then brings the whole list.
 */

/** The tag of a stored list, or "" if the list is incomplete or was changed. */
export const storedTag = (db: CompanyStore, request: string): string =>
  db.from('customer_list_tag').where({ request, is_complete: true }).first()?.tag ?? '';

/** Stores a list in parts. Its tag counts from `finish`, unless something else changed the customers since. */
export const storeTagged = (db: CompanyStore, request: string, tag: string) => {
  const own = () => db.from('customer_list_tag').where({ request, tag });
  db.upsert('customer_list_tag', { request, tag, is_complete: false });
  return {
    /**
     * `store` returns false if the part could not be stored. Storing it also deletes the tag, which is put back
     * only if it was there before.
     */
    part: (store: () => boolean): void =>
      db.write(() => {
        const isUndisturbed = own().count() > 0;
        if (!store()) own().delete();
        else if (isUndisturbed) db.upsert('customer_list_tag', { request, tag });
      }),
    finish: (): void => {
      own().update({ is_complete: true });
    },
  };
};
