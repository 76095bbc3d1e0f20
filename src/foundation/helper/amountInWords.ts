/*
 * Spells an amount of money in English words. `spell` splits the amount, fixed to two decimals,
 * into sign, whole and cents, and the two exported functions join these parts in their own style.
 */
import { type Amount, fixed, readNumber } from './numbers';

/**
 * The leading space puts an empty word at place 0, so each number is its own index.
 */
const UP_TO_NINETEEN =
  ' one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen nineteen'.split(
    ' ',
  );
/**
 * Two leading spaces leave places 0 and 1 empty, so "twenty" is at 2.
 */
const TENS = '  twenty thirty forty fifty sixty seventy eighty ninety'.split(' ');
const SCALES = ['', 'thousand', 'million', 'billion', 'trillion'];
/**
 * 1000 to the 5th power, the first amount that needs a scale above trillion.
 */
const TOO_BIG = 1000 ** SCALES.length;

/** Numbers below 1,000; "" for 0. */
const groupWords = (group: number): string => {
  const hundreds = Math.floor(group / 100);
  const rest = group % 100;
  // 340 gives "three hundred" and "forty ", whose last space is trimmed; 0 leaves only spaces and
  // so "".
  const words = [
    hundreds > 0 ? `${UP_TO_NINETEEN[hundreds]} hundred` : '',
    rest < 20 ? UP_TO_NINETEEN[rest] : `${TENS[Math.floor(rest / 10)]} ${UP_TO_NINETEEN[rest % 10]}`,
  ];
  return words.join(' ').trim();
};

const wholeWords = (whole: number): string =>
  SCALES.map((scale, place) => {
    // 1,000,005 has the groups 5, 0 and 1. The empty middle one is filtered out, which leaves "one
    // million five".
    const group = groupWords(Math.floor(whole / 1000 ** place) % 1000);
    return group && `${group} ${scale}`.trim();
  })
    .reverse()
    .filter(Boolean)
    .join(' ');

interface AmountInWords {
  readonly sign: string;
  readonly whole: string;
  readonly cents: string;
}

const spell = (amount: Amount): AmountInWords => {
  const text = fixed(readNumber(amount), 2);
  const size = Math.abs(Number(text));
  if (Number.isNaN(size)) return { sign: '', whole: 'not a number', cents: '' };
  if (size >= TOO_BIG) return { sign: '', whole: 'too big', cents: '' };
  const cents = groupWords(Number(text.slice(-2)));
  return {
    sign: text.startsWith('-') ? 'minus' : '',
    whole: wholeWords(Math.floor(size)),
    cents: cents && `and ${cents} cents`,
  };
};

const sentence = (...words: readonly string[]): string => words.filter(Boolean).join(' ');

export const currencyToWord = (amount: Amount): string => {
  const { sign, whole, cents } = spell(amount);
  // Cents alone go without "zero": 0.50 becomes "AND FIFTY CENTS ONLY".
  return sentence(sign, whole || (cents ? '' : 'zero'), cents, 'only').toUpperCase();
};

export const currencyToWordV2 = (amount: Amount): string => {
  const { sign, whole, cents } = spell(amount);
  // Here "zero" stays: 0.50 becomes "Ringgit Malaysia Zero And Fifty Cents Only".
  const words = sentence('ringgit malaysia', sign, whole || 'zero', cents, 'only');
  return words.replace(/\b[a-z]/g, (letter) => letter.toUpperCase());
};
