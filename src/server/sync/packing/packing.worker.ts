import { messageOf } from '@/platform/messageOf';
import type { Request } from '../../request';
import { fetchPacked, memoryOf } from './packReply';

/** A request that the page sends to the worker. */
export interface Task {
  readonly address: string;
  readonly request: Request;
}

/** Messages to the page: the status when the reply starts, then the reply, or an error. */
export type News =
  | { readonly ok: boolean; readonly status: number }
  | { readonly reply: unknown; readonly size: number }
  | { readonly error: string; readonly isUnreached: boolean };

self.onmessage = async ({ data: { address, request }, ports: [page] }: MessageEvent<Task>) => {
  if (!page) return;
  const tell = (news: News, memory: ArrayBufferLike[] = []): void =>
    page.postMessage(news, memory as ArrayBuffer[]);
  const stop = new AbortController();
  page.onmessage = () => stop.abort();
  try {
    const { ok, status, read } = await fetchPacked(address, request, stop.signal);
    tell({ ok, status });
    const answer = await read();
    tell(answer, memoryOf(answer.reply));
  } catch (error) {
    tell({ error: messageOf(error), isUnreached: error instanceof TypeError });
  }
};

// The page waits for this message before it sends requests.
self.postMessage('ready');
