import { useMemo } from 'react';
import { type Counting, countInto } from '@/fieldwork/counting';
import { useOnFocus } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';

/** What the screens of a stock take are opened with; the bag's have nothing. */
export interface CountingParams {
  readonly stock?: { readonly st_id: number };
}

/**
 * The stock take of this screen. The menu may lead past the bag to a search that was left open, so every
 * screen that comes into view claims what is counted from it.
 */
export const useCounting = (stock: CountingParams['stock']): Counting => {
  const st_id = stock?.st_id;
  const counting = useMemo(() => ({ owner: activeSalesperson(), st_id }), [st_id]);
  useOnFocus(() => {
    countInto(companyDB(), counting);
  });
  return counting;
};
