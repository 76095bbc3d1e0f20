/** How long a slice may take, in ms. */
const SLICE_TIME = 25;
const FIRST_SLICE = 50;

/** A timer would make each slice wait, up to a second while the page is not shown. */
const giveWay = (): Promise<void> =>
  new Promise((resolve) => {
    if (typeof MessageChannel === 'undefined') {
      setTimeout(resolve);
      return;
    }
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });

/** Works through a long list in slices, so that the screen can draw and answer taps in between. */
export const inSlices = async <R>(
  rows: readonly R[],
  work: (slice: readonly R[]) => unknown,
): Promise<void> => {
  let size = FIRST_SLICE;
  for (let from = 0; from < rows.length; ) {
    await giveWay();
    const slice = rows.slice(from, from + size);
    const start = performance.now();
    await work(slice);
    const fitting = (slice.length * SLICE_TIME) / Math.max(1, performance.now() - start);
    from += slice.length;
    size = Math.ceil(Math.min(fitting, size * 2));
  }
};
