import type { CompanyStore } from '../schema/tables';

/** The tag of a stored customer list, or "" if the list isn't stored completely. */
export const storedTag = (db: CompanyStore, request: string): string =>
  db.from('customer_list_tag').where({ request, is_complete: true }).first()?.tag ?? '';

/**
 * Stores a customer list in parts, and with the last one its tag. The database deletes the tag when anything
 * changes the data, so the list isn't tagged if others change it in the meantime.
 */
export const storeTagged = (db: CompanyStore, request: string, tag: string) => {
  const own = () => db.from('customer_list_tag').where({ request, tag });
  db.upsert('customer_list_tag', { request, tag, is_complete: false });
  return {
    /** `store` returns false if the part is missing. */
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
