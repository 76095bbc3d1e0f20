import { withoutTags } from './helper/html';
import { fixed, withThousands } from './helper/numbers';
import { replaceInfinite, replaceSpecialChar, textOf, withoutPunctuation } from './helper/text';
import { isEmpty } from './TypeChecks';

const LOCAL_PART = /^([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*|".+")$/;
const DOMAIN = /^(\[\d{1,3}(\.\d{1,3}){3}\]|([a-z\d-]+\.)+[a-z]{2,})$/;
const UNSAFE_IN_FORMS = /[!@#$%^&*()_+\-=[\]{};':"\\|,.<>/?]/;
const UNSAFE_IN_PASSWORDS = /[</(^*.,'":;)>|]/;

const isNumberText = (value: unknown): boolean => !Number.isNaN(Number(value));

/** Missing values, including their text forms such as "null", become "". Numbers become text. */
const initialOf = (value: unknown): string => {
  if (value === undefined || value === null || value === 'null' || value === 'undefined') return '';
  return isNumberText(value) ? String(value) : (value as string);
};

const plainLower = (value: unknown): string => textOf(value).trim().toLowerCase();

/**
 * Wraps a value that may be missing, so that callers need no checks. The wrapper itself keeps the initial
 * text; methods read and change `str`. Those that return the wrapper can be chained. Search words are plain
 * text, not patterns.
 */
export class JString extends String {
  readonly init: string;
  str: string;
  json: unknown = null;

  constructor(value?: unknown) {
    const init = initialOf(value);
    super(init);
    this.init = init;
    this.str = init || '';
  }

  private become(text: string): this {
    this.str = text;
    return this;
  }

  private changeLetter(place: 'first' | 'last', change: (letter: string) => string): this {
    if (!this.isValid()) return this;
    const at = place === 'first' ? 0 : this.str.length - 1;
    return this.become(this.str.slice(0, at) + change(this.str.charAt(at)) + this.str.slice(at + 1));
  }

  isValid(): boolean {
    return !isEmpty(this.str);
  }

  isEmail(): boolean {
    const address = textOf(this.str).toLowerCase();
    const at = address.lastIndexOf('@');
    return LOCAL_PART.test(address.slice(0, Math.max(0, at))) && DOMAIN.test(address.slice(at + 1));
  }

  isFormSafe(): boolean {
    return !UNSAFE_IN_FORMS.test(this.str);
  }

  isPassword(minimum = 5): boolean {
    return this.str.length >= minimum && !UNSAFE_IN_PASSWORDS.test(this.str);
  }

  isNumber(): boolean {
    return isNumberText(this.str);
  }

  toNumber(): number {
    return Number(this.str);
  }

  /** Parses `str` into `json`. Non-negative numbers don't count as JSON. */
  isJson(): this | false {
    if (!this.isValid() || this.toNumber() >= 0) return false;
    try {
      this.json = JSON.parse(this.str);
      return this;
    } catch {
      this.json = null;
      return false;
    }
  }

  toJson(): unknown {
    if (this.json === null) this.isJson();
    return this.json;
  }

  inCurrency(prefix = 'RM'): string {
    return prefix + withThousands(fixed(this.toNumber()));
  }

  rollback(): this {
    return this.become(this.init);
  }

  revert(): this {
    return this.rollback();
  }

  replaceInfinity(pattern = '', value: unknown = ''): this {
    return this.become(replaceInfinite(this.str, pattern, value));
  }

  replaceInfinityArr(patterns: readonly string[] = [], value: unknown = ''): this {
    for (const pattern of patterns) this.replaceInfinity(pattern, value);
    return this;
  }

  replaceInHtml(pattern = '', value: unknown = ''): this {
    return this.replaceInfinity(pattern, this.__makeHtmlSafe(value));
  }

  replaceInHtmlArr(patterns: readonly string[] = [], value: unknown = ''): this {
    return this.replaceInfinityArr(patterns, this.__makeHtmlSafe(value));
  }

  __makeHtmlSafe(value: unknown): string {
    return withoutTags(value ? String(value).trim() : '')
      .replaceAll('#', '')
      .replaceAll('////', '')
      .replaceAll('\n', '<br>');
  }

  htmlSafe(): this {
    return this.become(this.__makeHtmlSafe(this.str));
  }

  trimHtml(): string {
    return withoutTags(this.str);
  }

  removeSpecialChar(): this {
    return this.become(replaceSpecialChar(this.str));
  }

  removeFirstChar(character?: string): this {
    const text = this.str.trim();
    return this.become(character === undefined || text.startsWith(character) ? text.slice(1) : text);
  }

  removeLastChar(character?: string): this {
    const text = this.str.trim();
    return this.become(character && text.endsWith(character) ? text.slice(0, -1) : text);
  }

  ctrim(character: string): this {
    return this.become(character && this.str.startsWith(character) ? this.str.slice(1) : this.str);
  }

  searchCaseInsensitive(word: unknown = ''): boolean {
    return textOf(this.str).toLowerCase().includes(textOf(word).toLowerCase());
  }

  searchDeep(text: unknown = ''): boolean {
    return this.searchCaseInsensitive(text);
  }

  searchTokens(words: readonly unknown[] = [], all = false): boolean {
    const isFound = (word: unknown): boolean => this.searchCaseInsensitive(word);
    return words.length > 0 && (all ? words.every(isFound) : words.some(isFound));
  }

  toStr(): string {
    return this.str;
  }

  instanceOfJString(): this {
    return this;
  }

  instanceOfString(): string {
    return String(this.str);
  }

  isSafe(): string {
    return this.isValid() ? this.str : '';
  }

  safe(): string {
    return this.isSafe();
  }

  firstUpperCase(): this {
    return this.changeLetter('first', (letter) => letter.toUpperCase());
  }

  firstLowerCase(): this {
    return this.changeLetter('first', (letter) => letter.toLowerCase());
  }

  lastUpperCase(): this {
    return this.changeLetter('last', (letter) => letter.toUpperCase());
  }

  lastLowerCase(): this {
    return this.changeLetter('last', (letter) => letter.toLowerCase());
  }

  fcUpperCase(): this {
    return this.firstUpperCase();
  }

  fcLowerCase(): this {
    return this.firstLowerCase();
  }

  isEqualDeep(other: unknown): boolean {
    return this.isValid() && plainLower(this.str) === plainLower(other);
  }

  /** Whether `str` equals the other text, either as it is or without its punctuation. */
  isEqual(other: unknown): boolean {
    return [plainLower(other), plainLower(withoutPunctuation(other))].includes(plainLower(this.str));
  }

  toArray(): string[] {
    return this.isValid() ? this.str.split('') : [];
  }

  /** Calls `visit` for each character until it returns false. */
  walk(visit: (character: string, position: number) => unknown): void {
    this.str.split('').every((character, position) => visit(character, position) !== false);
  }

  occurrenceOf(character: string, ignoreCase = false): number {
    if (character.length > 1) return 0;
    const sought = ignoreCase ? character.toLowerCase() : character;
    const text = ignoreCase ? this.str.toLowerCase() : this.str;
    return text.split('').filter((other) => other === sought).length;
  }
}

export const jstring = (value?: unknown): JString => new JString(value);
