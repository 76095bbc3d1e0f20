/**
 * Lets the screen draw and answer taps before long work goes on. A timer would wait longer than that, up
 * to a second in a page that is not shown.
 */
export const giveWay = (): Promise<void> =>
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
