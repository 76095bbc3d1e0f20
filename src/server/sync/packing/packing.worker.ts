import { currentLanguage } from '@/foundation/state/currentLanguage';
import { messageOf } from '@/platform/messageOf';
import type { Request } from '../../request';
import { fetchPacked, memoryOf } from './packReply';

/** A request that the page sends to the worker. */
export interface Task {
  readonly address: string;
  readonly request: Request;
  readonly language: string;
}

/** A message from the page. Without a task it stops the one with this id. */
export interface Message {
  readonly id: number;
  readonly task: Task | undefined;
}

/** Messages to the page: the status when the reply starts, then the reply, or an error. */
export type News = { readonly id: number } & (
  | { readonly ok: boolean; readonly status: number }
  | { readonly reply: unknown; readonly size: number }
  | { readonly error: string; readonly isUnreached: boolean }
);

const running = new Map<number, AbortController>();

self.onmessage = async ({ data: { id, task } }: MessageEvent<Message>) => {
  if (!task) {
    running.get(id)?.abort();
    return;
  }
  currentLanguage.setLang(task.language);
  const tell = (news: News, memory: ArrayBufferLike[] = []): void =>
    self.postMessage(news, { transfer: memory as ArrayBuffer[] });
  const stop = new AbortController();
  running.set(id, stop);
  try {
    const { ok, status, read } = await fetchPacked(task.address, task.request, stop.signal);
    tell({ id, ok, status });
    const answer = await read();
    tell({ id, ...answer }, memoryOf(answer.reply));
  } catch (error) {
    tell({ id, error: messageOf(error), isUnreached: error instanceof TypeError });
  }
  running.delete(id);
};

// The page waits for this message before it sends requests.
self.postMessage('ready');
