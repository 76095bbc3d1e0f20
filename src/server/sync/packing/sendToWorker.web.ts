import type { Begun, Received, Request } from '../../request';
import type { News, Task } from './packing.worker';
import { fetchPacked } from './packReply';

/** A single worker is slower than the page, which only writes the rows. */
const WORKERS = 2;
/** Idle time in ms after which the workers are stopped to free memory. */
const IDLE = 10_000;

const workers: Promise<Worker | undefined>[] = [];
let turn = 0;
let unanswered = 0;
let ending: ReturnType<typeof setTimeout> | undefined;

/** `undefined` if the browser can't start a worker. The page does the work then. */
const start = (): Promise<Worker | undefined> =>
  new Promise((resolve) => {
    const worker = new Worker(new URL('./packing.worker', import.meta.url));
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

const sendTo = (worker: Worker, { request, address }: Task, signal: AbortSignal): Promise<Begun> => {
  const { port1, port2 } = new MessageChannel();
  const stop = (): void => port1.postMessage('stop');
  signal.addEventListener('abort', stop);
  // Functions can't be sent to a worker.
  const { method, headers, form } = request;
  worker.postMessage({ address, request: { method, headers, form } } satisfies Task, [port2]);
  // While the worker was starting.
  if (signal.aborted) stop();
  return new Promise((begin, fail) => {
    const received = new Promise<Received>((receive, failLater) => {
      port1.onmessage = ({ data }: MessageEvent<News>) => {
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
        port1.close();
        noteAnswered();
      };
    });
    // Avoids an unhandled rejection. `read` still rejects.
    received.catch(() => {});
  });
};

export const sendToWorker: Request['send'] = async (address, request, signal) => {
  const worker = await nextWorker();
  if (worker) return sendTo(worker, { address, request }, signal);
  noteAnswered();
  return fetchPacked(address, request, signal);
};
