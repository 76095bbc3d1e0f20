import { messageOf } from '@/platform/messageOf';
import type { Request } from '../../request';
import { fetchPacked, memoryOf } from './packReply';

/** What the page sends to have a request answered. */
export interface Task {
  readonly address: string;
  readonly request: Request;
}

/** What it is told: that the answer begins, then what it says; or what went wrong. */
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

// Whoever started it waits for this before he sends anything.
self.postMessage('ready');
