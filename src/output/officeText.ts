import { report } from '@/platform/report';

/**
 * Decodes a page, template or receipt that the back office sends in Base64. Returns "" if it is missing or
 * unreadable.
 */
export const officeText = (base64: unknown): string => {
  if (typeof base64 !== 'string' || base64 === '') return '';
  try {
    const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
    return new TextDecoder().decode(bytes);
  } catch (error) {
    report(error, 'decoding a text from the back office');
    return '';
  }
};
