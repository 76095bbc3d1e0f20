/*
 * Holds what is typed for one unit of a product and saves or deletes it in the stock take being
 * counted. The form starts from the stored entry and follows it when that changes. While the typed
 * count differs from the stored one, the hook leaves its save function in `unsaved`, which the
 * window can call before it closes.
 */
import { useEffect, useState } from 'react';
import { countingNow, type ShelfEntry } from '@/fieldwork/counting';
import { type CountedProduct, deleteShelfEntry, saveShelfEntry } from '@/fieldwork/shelfEntries';
import { tell } from '@/foundation/messages';
import { companyDB } from '@/storage/files/companyDB';
import { useTexts } from '@/widgets/useTexts';
import { type CountForm, countOf, formOf } from './countForm';
import type { UnsavedCounts } from './useUnsavedCounts';

const TOLD_FOR = 1500;

export interface UnitCountOptions {
  readonly product: CountedProduct;
  readonly unit: string;
  readonly custCode: string;
  readonly stored: ShelfEntry | undefined;
  readonly unsaved: UnsavedCounts;
  readonly onDone?: () => void;
}

/** The input for one unit until it is saved. */
export const useUnitCount = ({ product, unit, custCode, stored, unsaved, onDone }: UnitCountOptions) => {
  const texts = useTexts();
  const [form, setForm] = useState(() => formOf(stored));
  const [loaded, setLoaded] = useState(stored);
  const [isSaved, setIsSaved] = useState(false);

  // A stored row is a new object only if its values changed. In that case the form is reset to them.
  if (loaded !== stored) {
    // Setting state while rendering makes React render again at once. `loaded` must be set too, or
    // the condition would stay true and loop.
    setLoaded(stored);
    setForm(formOf(stored));
  }

  useEffect(() => {
    if (!isSaved) return undefined;
    const timer = setTimeout(() => setIsSaved(false), TOLD_FOR);
    return () => clearTimeout(timer);
  }, [isSaved]);

  const count = countOf(form, stored);
  const store = (): boolean => {
    const db = companyDB();
    // The stock take is looked up at the moment of saving, not when the hook was first rendered.
    const isStored = saveShelfEntry(db, countingNow(db), { product, unit, cust_code: custCode }, count);
    if (!isStored) void tell(texts.err_msg, 'danger');
    return isStored;
  };
  // Compares the resulting counts by value, so typing a number and then restoring it isn't a
  // change.
  const isChanged = JSON.stringify(count) !== JSON.stringify(countOf(formOf(stored), stored));
  // Without a dependency list this runs after every render, so the map holds a function with the
  // latest count. The cleanup takes out the old one, also when the input unmounts.
  useEffect(() => {
    if (isChanged) unsaved.set(unit, store);
    return () => {
      unsaved.delete(unit);
    };
  });

  return {
    form,
    change: (changed: Partial<CountForm>) => setForm((before) => ({ ...before, ...changed })),
    isSaved,
    save: () => {
      // After a failure the input stays as typed and onDone isn't called.
      if (!store()) return;
      setIsSaved(true);
      onDone?.();
    },
    remove: () => {
      const db = companyDB();
      deleteShelfEntry(db, countingNow(db), product.product_code, unit);
      onDone?.();
    },
  };
};

export type UnitCount = ReturnType<typeof useUnitCount>;
