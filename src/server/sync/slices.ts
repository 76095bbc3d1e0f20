import { parallelLimit } from '@/foundation/helper/parallelLimit';
import { giveWay } from '@/platform/giveWay';

/** Time limit for one slice in ms. */
const SLICE_TIME = 15;

/** Lists that are processed concurrently take turns after each slice. */
const inTurn = parallelLimit(1);

/**
 * Processes a long list in slices, so that the screen stays responsive. `ready` is awaited before each slice.
 */
export const inSlices = async <R>(
  rows: readonly R[],
  work: (slice: readonly R[]) => unknown,
  ready: () => Promise<void> = async () => {},
): Promise<void> => {
  let size = 1;
  for (let from = 0; from < rows.length; ) {
    const slice = rows.slice(from, from + size);
    let rest: unknown;
    await ready();
    await inTurn(async () => {
      await giveWay();
      const start = performance.now();
      rest = work(slice);
      const fitting = (slice.length * SLICE_TIME) / Math.max(1, performance.now() - start);
      size = Math.ceil(Math.min(fitting, size * 2));
    });
    await rest;
    from += slice.length;
  }
};
