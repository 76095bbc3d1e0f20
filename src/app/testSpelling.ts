/*
 * Rewrites a reply with its values spelled differently, such as a number as text or a list as an
 * object with numbered keys. `spelledOtherwise` first passes the value to `spelledInside`, which
 * calls it back for entries and members, so the work goes from the inside out. It then takes the
 * first fitting kind in `SPELLINGS` and lets `random` choose. The same random numbers give the
 * same spellings for the same reply.
 */
import { parseJson } from '@/foundation/helper/parseJson';
import { isRecord, type ServerRecord } from '@/storage/access/toRow';

/**
 * Marks a member to be left out. JSON has no symbols, so this can't be mistaken for a value.
 */
const GONE = Symbol('gone');
const STATUS = /^(active|customer|branch|product|category|dtl|pkg|wh)_(status|active)$/;
const DAY = /(date|_at|time)$/;

const isEmptyList = (value: unknown): boolean => Array.isArray(value) && value.length === 0;

/** Spellings of the same value, by its kind. The first kind that fits counts. */
const SPELLINGS: readonly (readonly [
  fits: (value: unknown, name: string) => boolean,
  ...spellings: ((value: never) => unknown)[],
])[] = [
  [(value, name) => STATUS.test(name) && String(value) === '1', () => true, () => 'true', () => 'Y', String],
  [(value, name) => name === 'enable' && value === '1', () => true, () => 1],
  [
    (value) => typeof value === 'number',
    String,
    (value: number) => ` ${value} `,
    (value: number) => value.toLocaleString('en-US', { maximumFractionDigits: 9 }),
  ],
  // Lists of texts keep their type.
  [(value, name) => name !== '' && typeof value === 'string' && String(Number(value)) === value, Number],
  [(value, name) => DAY.test(name) && !value, () => '0000-00-00', () => '0000-00-00 00:00:00'],
  [(value) => value === '' || value === null, () => '', () => null, () => GONE],
  [(value) => isRecord(value) && Object.values(value).every(isEmptyList), () => []],
  [(value, name) => name === 'extraData' && isEmptyList(value), () => null, () => GONE],
  [
    (_value, name) => name === 'warehouseList',
    (list: ServerRecord[]) =>
      Object.fromEntries(list.map((warehouse) => [`${warehouse.wh_code}`, warehouse])),
  ],
  [
    (value) => Array.isArray(value) && value.length > 0,
    (list: unknown[]) => Object.fromEntries(list.map((entry, place) => [place + 1, entry])),
    (list: unknown[]) => Object.fromEntries(list.map((entry, place) => [place * 2, entry])),
  ],
];

const spelledInside = (value: unknown, random: () => number): unknown => {
  if (Array.isArray(value)) return value.map((entry) => spelledOtherwise(entry, random));
  if (isRecord(value)) {
    const members = Object.entries(value).map(([name, part]) => [name, spelledOtherwise(part, random, name)]);
    return Object.fromEntries(members.filter(([, part]) => part !== GONE));
  }
  // A text that holds JSON is rewritten within and then turned into text again.
  const content = parseJson(value);
  return typeof content === 'object' ? JSON.stringify(spelledInside(content, random)) : value;
};

/** Rewrites a reply as other offices would write it, without changing its meaning. */
export const spelledOtherwise = (value: unknown, random: () => number, name = ''): unknown => {
  const within = spelledInside(value, random);
  const [, ...spellings] = SPELLINGS.find(([fits]) => fits(within, name)) ?? [];
  // There is one more outcome than spellings, and it keeps the value: a number has three, so 0 to
  // 2 pick one and 3 changes nothing. Without a fitting kind the value stays too.
  const spell = spellings[Math.floor(random() * (spellings.length + 1))];
  return spell ? spell(within as never) : within;
};
