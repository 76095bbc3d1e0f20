/*
 * Checks when a run of keys counts as a barcode scan. Small generators build the field's text
 * after each key, `burstOf` passes these texts through `withKey` one by one, and `isScan` judges
 * the last burst. Where no time is given, the gap counts as 0, so only the growth of the text and
 * the number of keys decide.
 */
import { expect, it } from 'vitest';
import { type Burst, isScan, withKey } from './scan';

/**
 * Its 13 keys are enough for a scan, which takes 8; its first 7 are not.
 */
const CODE = '9550001234567';

/** The texts of a field, key by key. */
const whileTyping = (before: string, keys: string): string[] =>
  [...keys].map((_, place) => before + keys.slice(0, place + 1));
/**
 * Each text is shorter than the one before, so each key starts a new burst and the count stays at
 * 1.
 */
const whileErasing = (text: string): string[] =>
  [...text].map((_, place) => text.slice(0, text.length - place - 1));

/**
 * `shown` is what the field displays after formatting, which may differ from the text typed.
 */
const burstOf = (before: string, texts: readonly string[], format = (text: string) => text) => {
  let shown = before;
  return texts.reduce<Burst | undefined>((burst, text) => {
    const next = withKey(burst, shown, text);
    shown = format(text);
    return next;
  }, undefined);
};

it.each([
  ['a code behind the text', '12', whileTyping('12', CODE), true],
  ['a code in place of selected text', '123456', whileTyping('', CODE), true],
  ['a short code', '', whileTyping('', CODE.slice(0, 7)), false],
  ['a held backspace', '123456.789', whileErasing('123456.789'), false],
  ['a code after a held backspace', '1234', [...whileErasing('1234'), ...whileTyping('', CODE)], true],
])('tells whether %s is a scan', (_what, before, texts, expected) => {
  expect(isScan(burstOf(before, texts))).toBe(expected);
});

// The keys are handled together but carry times 100 ms apart, above `LONGEST_GAP`, so none
// continues a burst.
it("doesn't take a user for a scanner when a busy phone hands over many keys at once", () => {
  const typed = whileTyping('', CODE).reduce<Burst | undefined>(
    (burst, text, key) => withKey(burst, text.slice(0, -1), text, 100 * key),
    undefined,
  );
  expect(isScan(typed)).toBe(false);
});

it('recognises a scan into a field that writes the text anew', () => {
  // After 9 and 5 the field shows RM0.95. The next key gives RM0.955, no longer than the RM0.095
  // typed before but longer than the text shown, which is enough to go on.
  const money = (text: string) => `RM${(Number(text.replace(/\D/g, '')) / 100).toFixed(2)}`;
  const rewritten = [...CODE].map(
    (_, place) => `${place > 0 ? money(CODE.slice(0, place)) : ''}${CODE[place]}`,
  );
  expect(isScan(burstOf('', rewritten, money))).toBe(true);
  // On a busy phone, the field rewrites the text only after the last key.
  expect(isScan(burstOf('', whileTyping('', CODE), money))).toBe(true);
});

it('remembers the text from before the scan', () => {
  // The first key sets `before` and later ones carry it along, hence "5" and not "59".
  expect(burstOf('5', whileTyping('5', CODE))?.before).toBe('5');
});
