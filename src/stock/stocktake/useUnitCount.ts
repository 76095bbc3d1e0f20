import { useEffect, useState } from 'react';
import { countingNow, type ShelfEntry } from '@/fieldwork/counting';
import { type CountedProduct, deleteShelfEntry, saveShelfEntry } from '@/fieldwork/shelfEntries';
import { tell } from '@/foundation/messages';
import { companyDB } from '@/storage/files/companyDB';
import { useTexts } from '@/widgets/useTexts';
import { type CountForm, countOf, formOf, inOtherView } from './countForm';

const TOLD_FOR = 1500;

interface UnitCountOptions {
  readonly product: CountedProduct;
  readonly unit: string;
  readonly custCode: string;
  readonly stored: ShelfEntry | undefined;
  readonly isFull: boolean;
  readonly onDone?: () => void;
}

/** The input for one unit until it is saved. */
export const useUnitCount = ({ product, unit, custCode, stored, isFull, onDone }: UnitCountOptions) => {
  const texts = useTexts();
  const [form, setForm] = useState(() => formOf(stored, isFull));
  const [loaded, setLoaded] = useState({ stored, isFull });
  const [isSaved, setIsSaved] = useState(false);

  // A stored row is a new object only if its values changed. In that case the form is reset to them.
  if (loaded.stored !== stored || loaded.isFull !== isFull) {
    setLoaded({ stored, isFull });
    setForm(loaded.stored === stored ? inOtherView(form, stored, isFull) : formOf(stored, isFull));
  }

  useEffect(() => {
    if (!isSaved) return undefined;
    const timer = setTimeout(() => setIsSaved(false), TOLD_FOR);
    return () => clearTimeout(timer);
  }, [isSaved]);

  const save = (): void => {
    const db = companyDB();
    const count = countOf(form, stored, isFull);
    if (!saveShelfEntry(db, countingNow(db), { product, unit, cust_code: custCode }, count)) {
      tell(texts.err_msg, 'danger');
      return;
    }
    setIsSaved(true);
    onDone?.();
  };

  return {
    form,
    change: (changed: Partial<CountForm>) => setForm((before) => ({ ...before, ...changed })),
    isSaved,
    save,
    remove: () => {
      const db = companyDB();
      deleteShelfEntry(db, countingNow(db), product.product_code, unit);
      onDone?.();
    },
  };
};

export type UnitCount = ReturnType<typeof useUnitCount>;
