import { useMemo } from 'react';
import { type Counting, countInto } from '@/fieldwork/counting';
import { useOnFocus } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';

/** The route parameters of the stock take screens. Empty for the bag. */
export interface CountingParams {
  readonly stock?: { readonly st_id: number };
}

/**
 * The stock take that this screen counts into. It is set on every focus, because the menu can lead from one
 * stock take to a search that was opened for another.
 */
export const useCounting = (stock: CountingParams['stock']): Counting => {
  const st_id = stock?.st_id;
  const counting = useMemo(() => ({ owner: activeSalesperson(), st_id }), [st_id]);
  useOnFocus(() => {
    countInto(companyDB(), counting);
  });
  return counting;
};
