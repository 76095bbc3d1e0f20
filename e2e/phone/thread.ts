/**
 * The thread that runs the app. While it is busy, timers and what the user does wait; then they are handled in order.
 */

interface Task {
  readonly run: () => void;
  readonly isEvent: boolean;
}

export const openThread = () => {
  let waiting: Task[] | undefined;

  const catchUp = async (tasks: Task[]): Promise<void> => {
    for (let task = tasks.shift(); task; task = tasks.shift()) {
      task.run();
      // Phones pass on all events together: the app renders only after the last one.
      if (!(task.isEvent && tasks[0]?.isEvent)) await new Promise((resolve) => setImmediate(resolve));
    }
    waiting = undefined;
  };

  return {
    isBusy: (): boolean => waiting !== undefined,
    do: (run: () => void, isEvent = false): void => {
      if (waiting) waiting.push({ run, isEvent });
      else run();
    },
    /** Keeps the thread busy for this time in ms. */
    occupy: (time: number): void => {
      if (waiting || time === 0) return;
      const tasks: Task[] = [];
      waiting = tasks;
      setTimeout(catchUp, time, tasks);
    },
  };
};
