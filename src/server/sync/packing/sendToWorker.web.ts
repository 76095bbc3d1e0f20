import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { Begun, Received, Request } from '../../request';
import type { Message, News, Task } from './packing.worker';
import { fetchPacked } from './packReply';

/** A single worker is slower than the page, which only writes the rows. */
const WORKERS = 2;
/** Idle time in ms after which the workers are stopped to free memory. */
const IDLE = 10_000;

const workers: Promise<Worker | undefined>[] = [];
let turn = 0;
let asked = 0;
let unanswered = 0;
let ending: ReturnType<typeof setTimeout> | undefined;

/** `undefined` if the browser can't start a worker. The page does the work then. */
const start = (): Promise<Worker | undefined> =>
  new Promise((resolve) => {
    // Modules run when they are first used. `import.meta.url` is empty by then.
    const worker = new Worker(new URL('./packing.worker', location.href));
    worker.onmessage = () => resolve(worker);
    worker.onerror = () => resolve(undefined);
  });

const nextWorker = (): Promise<Worker | undefined> => {
  clearTimeout(ending);
  unanswered += 1;
  turn = (turn + 1) % WORKERS;
  const worker = workers[turn] ?? start().catch(() => undefined);
  workers[turn] = worker;
  return worker;
};

const endWorkers = async (): Promise<void> => {
  for (const worker of workers.splice(0)) (await worker)?.terminate();
};

const noteAnswered = (): void => {
  unanswered -= 1;
  if (unanswered === 0) ending = setTimeout(endWorkers, IDLE);
};

/** Without a `MessageChannel`, since iPhones can keep back its messages. */
const sendTo = (
  worker: Worker,
  address: string,
  { method, headers, form }: Request,
  signal: AbortSignal,
): Promise<Begun> => {
  asked += 1;
  const id = asked;
  const tell = (task?: Task): void => worker.postMessage({ id, task } satisfies Message);
  const stop = (): void => tell();
  signal.addEventListener('abort', stop);
  // Functions can't be sent to a worker.
  tell({ address, request: { method, headers, form }, language: currentLanguage.getLang() });
  // While the worker was starting.
  if (signal.aborted) stop();
  return new Promise((begin, fail) => {
    const received = new Promise<Received>((receive, failLater) => {
      const hear = ({ data }: MessageEvent<News>): void => {
        if (data.id !== id) return;
        if ('status' in data) {
          begin({ ...data, read: () => received });
          return;
        }
        if ('reply' in data) receive(data);
        else {
          const error = data.isUnreached ? new TypeError(data.error) : new Error(data.error);
          fail(error);
          failLater(error);
        }
        worker.removeEventListener('message', hear);
        noteAnswered();
      };
      worker.addEventListener('message', hear);
    });
    // Avoids an unhandled rejection. `read` still rejects.
    received.catch(() => {});
  });
};

export const sendToWorker: Request['send'] = async (address, request, signal) => {
  const worker = await nextWorker();
  if (worker) return sendTo(worker, address, request, signal);
  noteAnswered();
  return fetchPacked(address, request, signal);
};
