/** Reused, since creating a channel takes longer than the pause. */
let channel: MessageChannel | undefined;
const waiting: (() => void)[] = [];

const openChannel = (): MessageChannel => {
  const opened = new MessageChannel();
  opened.port1.onmessage = () => waiting.shift()?.();
  return opened;
};

/**
 * Lets the screen update and handle input during long work. Timers would wait longer, up to a second in a
 * hidden page.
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
