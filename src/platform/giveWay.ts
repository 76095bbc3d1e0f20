/** Made once: a channel for each pause would take longer than the pause. */
let channel: MessageChannel | undefined;
const waiting: (() => void)[] = [];

const openChannel = (): MessageChannel => {
  const opened = new MessageChannel();
  opened.port1.onmessage = () => waiting.shift()?.();
  return opened;
};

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
    waiting.push(resolve);
    channel ??= openChannel();
    channel.port2.postMessage(null);
  });
