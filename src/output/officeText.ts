import { report } from '@/platform/report';

/** A page, template or receipt that the office sends in Base64; "" when there is none or it can't be read. */
export const officeText = (base64: unknown): string => {
  if (typeof base64 !== 'string' || base64 === '') return '';
  try {
    const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
    return new TextDecoder().decode(bytes);
  } catch (error) {
    report(error, 'reading a text of the office');
    return '';
  }
};
