/** A mixed discount has up to three successive parts, each a percentage or an amount, such as "10%+5+0". */

export type MixParts = readonly [string, string, string];

/** A number with an optional "%", or an incomplete one. */
const PART = /^(0|0\.\d*%?|[1-9]\d*(\.\d*)?%?)?$/;

export const isMixPart = (text: string): boolean => PART.test(text);

export const mixParts = (text: string): MixParts => {
  const [first = '', second = '', third = ''] = text.split('+');
  return [first, second, third];
};

export const mixText = (parts: MixParts): string => parts.map((part) => part || '0').join('+');
