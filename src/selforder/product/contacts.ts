import { callNumber, canOpenLink, openLink } from '@/platform/links';

/** Ways to ask the company about a product. */

const openKnown = async (address: string): Promise<boolean> =>
  (await canOpenLink(address)) && openLink(address);

const SUBJECT = encodeURIComponent('Item Inquiry');

export const CONTACTS: Readonly<
  Record<string, { readonly icon: string; readonly open: (value: string, text: string) => Promise<boolean> }>
> = {
  facebook: { icon: 'facebook', open: openKnown },
  email: {
    icon: 'mail',
    open: (address, text) =>
      openLink(`mailto:${address.trim()}?subject=${SUBJECT}&body=${encodeURIComponent(text)}`),
  },
  website: { icon: 'explore', open: openKnown },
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
