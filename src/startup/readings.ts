import { EMPTY, MAX_POS, NO, YES } from '@/foundation/constants/values';
import { entriesOf, withLists, withListsInside } from '@/foundation/helper/entriesOf';
import { readNumber } from '@/foundation/helper/numbers';
import { parseJson } from '@/foundation/helper/parseJson';
import { type FlagValue, isOn } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';
import { activeSalesperson } from '@/storage/files/companyList';

type SettingValue = FlagValue | undefined;

/**
 * Returns the value of a flag. `said` is the text of a setting or one member of its object, `undefined` if
 * the member is missing. `undefined` removes the flag.
 */
export type Reading = (said: SettingValue, before: SettingValue) => SettingValue;

/** Parses an object or list; `undefined` for plain texts and numbers. */
export const documentIn = (text: SettingValue): SettingValue => {
  const parsed = parseJson(text) as FlagValue | undefined;
  return parsed === false || parsed === null || parsed === EMPTY ? undefined : parsed;
};

export const memberOf = (document: SettingValue, name: string): SettingValue =>
  isObject(document) && !Array.isArray(document) && Object.hasOwn(document, name)
    ? (document as Readonly<Record<string, FlagValue>>)[name]
    : undefined;

const wholeNumber = (said: SettingValue): number => Number.parseInt(String(said), 10);
const isPresent = (said: SettingValue): boolean => said !== undefined;
const isOne = (said: SettingValue): boolean => isOn(said) || (typeof said === 'string' && Number(said) === 1);

/** Uses the reading only if the test succeeds; otherwise the flag keeps its value. */
export const when =
  (test: (said: SettingValue) => boolean, reading: Reading): Reading =>
  (said, before) =>
    test(said) ? reading(said, before) : before;

export const always =
  (value: FlagValue): Reading =>
  () =>
    value;

// Tests
export const isFilled: (said: SettingValue) => boolean = Boolean;
export const isZeroOrOne = (said: SettingValue): boolean => said === NO || said === YES;
/** Also accepts " 1" and an empty text. */
export const countsAsZeroOrOne = (said: SettingValue): boolean => Number(said) === 0 || Number(said) === 1;

// For the whole text of a setting; "null" if it doesn't start with a number
export const wholeText: Reading = (text) => {
  const number = wholeNumber(text);
  return Number.isNaN(number) ? 'null' : String(number);
};
export const decimalText: Reading = (text) => {
  const number = readNumber(text);
  return Number.isFinite(number) ? String(number) : 'null';
};
/** Maximum number of decimals in an amount. */
const MOST_DECIMALS = 8;
export const decimalPlaces: Reading = (text, before) => {
  const places = wholeNumber(text);
  return places >= 0 && places <= MOST_DECIMALS ? places : before;
};
export const parsed: Reading = (text) => {
  const value = parseJson(text) as FlagValue | undefined;
  return value === undefined ? false : value;
};
export const documentIfAny: Reading = (text, before) => documentIn(text) ?? before;
export const documentOrNo: Reading = (text) => documentIn(text) ?? NO;
export const listIfAny: Reading = (text, before) => {
  const document = withLists(documentIn(text));
  return Array.isArray(document) ? document : before;
};
export const listOrNo: Reading = (text, before) => {
  const document = withLists(documentIn(text)) as SettingValue;
  return document === undefined || Array.isArray(document) ? (document ?? before) : NO;
};

// For a text or a member
/** For settings that contain lists. */
export const lists =
  (reading: Reading): Reading =>
  (said, before) =>
    withLists(reading(said, before)) as SettingValue;
/** For settings with a list for each id or name. */
export const listsInside =
  (reading: Reading): Reading =>
  (said, before) =>
    withListsInside(reading(said, before)) as SettingValue;
export const asSaid: Reading = (said) => said;
export const isWholeOne: Reading = (said) => isOn(said) || wholeNumber(said) === 1;
export const on: Reading = (said) => (isOne(said) ? YES : NO);
export const onExactly: Reading = (said) => (isOn(said) ? YES : NO);

// For a member
export const onIfSaid = when(isPresent, on);
export const trueIfOne: Reading = (said) => isOne(said);
/** Can only switch on. */
export const setOn = when(isOn, always(YES));
/** Can only switch off. */
export const setOff = when((said) => isPresent(said) && !isOn(said), always(NO));
export const valueIfSaid = when(isPresent, asSaid);
export const valueOr =
  (otherwise: FlagValue): Reading =>
  (said) =>
    said === undefined ? otherwise : said;
export const value = valueOr(NO);
/** Screens use their default text if it is empty. */
export const label = valueOr(EMPTY);
export const limit: Reading = (said) => {
  const number = readNumber(said);
  return Number.isFinite(number) ? number : MAX_POS;
};
/** Whether the list contains the current user's id. */
export const namesUser: Reading = (said) =>
  entriesOf(said)?.some((id) => Number(id) === activeSalesperson()) ? YES : NO;
