import { giveWay } from './giveWay';

const PIECE = 250_000;

/** Decodes a response in parts, as several megabytes at once would freeze the page. */
export const readText = async (response: Response): Promise<string> => {
  const reader = response.body?.getReader();
  const decoder = new TextDecoder();
  let text = '';
  for (;;) {
    const read = await reader?.read();
    if (!read || read.done) return text + decoder.decode();
    for (let from = 0; from < read.value.length; from += PIECE) {
      if (from > 0) await giveWay();
      text += decoder.decode(read.value.subarray(from, from + PIECE), { stream: true });
    }
  }
};
