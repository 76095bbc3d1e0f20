import { TextDecoder } from '@kayahr/text-encoding/no-encodings';
import { toByteArray } from 'base64-js';
import { report } from '@/foundation/report';

/** A template or receipt that the office wrote, in Chinese as well; nothing when it can't be read. */
export const officeText = (base64: string | null | undefined): string | undefined => {
  if (!base64) return undefined;
  try {
    return new TextDecoder('utf-8').decode(toByteArray(base64.trim()));
  } catch (error) {
    report(error, 'reading a receipt template');
    return undefined;
  }
};
