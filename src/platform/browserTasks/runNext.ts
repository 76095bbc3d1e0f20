const MESSAGE = 'run next task';
const tasks: (() => void)[] = [];

const runFirst = (event: MessageEvent): void => {
  if (event.source !== window || event.data !== MESSAGE) return;
  event.stopImmediatePropagation();
  tasks.shift()?.();
};

if (typeof window !== 'undefined') window.addEventListener('message', runFirst, true);

/**
 * Runs a task after the input that waits. A `MessageChannel` would do the same, but iPhones end the process that
 * carries its messages, and then keep them back.
 */
export const runNext = (task: () => void): void => {
  tasks.push(task);
  window.postMessage(MESSAGE, '*');
};
