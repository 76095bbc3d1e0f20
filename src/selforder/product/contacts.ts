/*
 * Maps each type of contact to an icon and a function that opens it, and composes the text of an
 * inquiry. The functions share one signature and resolve to a success flag, so a caller needn't
 * know which type it opens.
 */
import type { IconName } from '@/foundation/iconNames';
import { callNumber, canOpenLink, openLink } from '@/platform/links';
import { report } from '@/platform/report';

/** The ways to contact the company about a product. */

/** Adds "https://" to addresses such as "www.shop.example", which can't be opened otherwise. */
const openPage = async (value: string): Promise<boolean> => {
  const address = value.includes('://') ? value.trim() : `https://${value.trim()}`;
  if (await canOpenLink(address)) return openLink(address);
  report(`Don't know how to open URI: ${address}`, 'asking about a product');
  return false;
};

const SUBJECT = encodeURIComponent('Item Inquiry');

export const CONTACTS: Readonly<
  Record<
    string,
    { readonly icon: IconName; readonly open: (value: string, text: string) => Promise<boolean> }
  >
> = {
  facebook: { icon: 'facebook', open: openPage },
  email: {
    icon: 'mail',
    // The text has line breaks and may contain "&", which would end the body early if it weren't
    // encoded.
    open: (address, text) =>
      openLink(`mailto:${address.trim()}?subject=${SUBJECT}&body=${encodeURIComponent(text)}`),
  },
  website: { icon: 'explore', open: openPage },
  phone: { icon: 'phone', open: callNumber },
};

const INDENT = ' '.repeat(12);

export const inquiryText = ({ product_code = '', product_name = '' }): string => {
  const lines = [
    'Hi there!',
    '',
    'I would like to know more about this product below:',
    '',
    '',
    `CODE: ${product_code}`,
    '',
    `NAME: ${product_name}`,
  ];
  return `\n${lines.map((line) => (line === '' ? '' : INDENT + line)).join('\n')}\n${' '.repeat(8)}`;
};
