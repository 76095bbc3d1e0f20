/**
 * Evaluates formulas and conditions of the back office, such as `unitPrice = displayUnitPrice * 0.9` or
 * `closed = "yes" || metres > 3`. They can contain numbers, quoted texts, + - * /, comparisons, && || !, `?
 * :`, parentheses and the given names. They are parsed, never executed as code.
 */

type Value = number | string | boolean;
type Values = Readonly<Record<string, number>>;
type AnyValues = Readonly<Record<string, Value>>;

const TOKENS = /\s*(\d+\.?\d*|\.\d+|[A-Za-z_]\w*|"[^"]*"|'[^']*'|&&|\|\||[<>=!]=?=?|[-+*/()?:])/y;

const tokensOf = (text: string): string[] | undefined => {
  const tokens: string[] = [];
  const source = text.trim();
  TOKENS.lastIndex = 0;
  while (TOKENS.lastIndex < source.length) {
    const [, token] = TOKENS.exec(source) ?? [];
    if (token === undefined) return undefined;
    tokens.push(token);
  }
  return tokens;
};

/** Removes floating-point errors: 0.1 + 0.2 is 0.3. */
const plain = (value: number): number => Number(value.toPrecision(12));

/** Limits the nesting, which could otherwise overflow the stack. */
const DEEPEST = 100;

/** Texts are converted to numbers. */
const numberIn = (value: Value): number =>
  typeof value === 'boolean' || value === '' ? Number.NaN : Number(value);

const isSame = (one: Value, other: Value): boolean =>
  numberIn(one) === numberIn(other) || String(one).toLowerCase() === String(other).toLowerCase();

const COMPARISONS: Readonly<Record<string, (one: Value, other: Value) => boolean>> = {
  '=': isSame,
  '==': isSame,
  '===': isSame,
  '!=': (one, other) => !isSame(one, other),
  '!==': (one, other) => !isSame(one, other),
  '<': (one, other) => numberIn(one) < numberIn(other),
  '<=': (one, other) => numberIn(one) <= numberIn(other),
  '>': (one, other) => numberIn(one) > numberIn(other),
  '>=': (one, other) => numberIn(one) >= numberIn(other),
};

const isSaid = (value: Value): boolean => value !== '' && value !== 0 && value !== false;

/** Returns undefined for invalid syntax, unknown names and division by zero. */
const result = (text: string, values: AnyValues): Value | undefined => {
  const tokens = tokensOf(text);
  if (!tokens) return undefined;
  let place = 0;
  let isReadable = true;
  const fail = (): number => {
    isReadable = false;
    return Number.NaN;
  };
  const takes = (...wanted: readonly string[]): string | undefined => {
    const token = tokens[place];
    if (token === undefined || !wanted.includes(token)) return undefined;
    place += 1;
    return token;
  };

  let depth = 0;
  const nested = <Result extends Value>(inner: () => Result): Result | number => {
    if (depth >= DEEPEST) return fail();
    depth += 1;
    const value = inner();
    depth -= 1;
    return value;
  };

  const operand = (): Value => {
    if (takes('-')) return -numberIn(nested(operand));
    if (takes('(')) {
      const inner = nested(choice);
      return takes(')') ? inner : fail();
    }
    const token = tokens[place] ?? '';
    place += 1;
    if (Object.hasOwn(values, token)) return values[token] ?? fail();
    if (/^["']/.test(token)) return token.slice(1, -1);
    return /^[\d.]/.test(token) ? Number(token) : fail();
  };
  const product = (): Value => {
    let value = operand();
    for (let sign = takes('*', '/'); sign; sign = takes('*', '/')) {
      const [one, other] = [numberIn(value), numberIn(operand())];
      value = sign === '*' ? one * other : one / other;
    }
    return value;
  };
  const sum = (): Value => {
    let value = product();
    for (let sign = takes('+', '-'); sign; sign = takes('+', '-')) {
      const [one, other] = [numberIn(value), numberIn(product())];
      value = sign === '+' ? one + other : one - other;
    }
    return value;
  };
  const comparison = (): Value => {
    if (takes('!')) return !isSaid(nested(comparison));
    const value = sum();
    const compares = COMPARISONS[takes(...Object.keys(COMPARISONS)) ?? ''];
    return compares ? compares(value, sum()) : value;
  };
  // Always parses both sides, as the rest of the text follows.
  const all = (): Value => {
    let value = comparison();
    while (takes('&&')) value = [value, comparison()].every(isSaid);
    return value;
  };
  const condition = (): Value => {
    let value = all();
    while (takes('||')) value = [value, all()].some(isSaid);
    return value;
  };

  const choice = (): Value => {
    const value = condition();
    if (!takes('?')) return value;
    const [one, colon, other] = [nested(choice), takes(':'), nested(choice)];
    if (!colon) return fail();
    return isSaid(value) ? one : other;
  };

  const value = choice();
  const isNumber = typeof value !== 'number' || Number.isFinite(value);
  return isReadable && isNumber && place === tokens.length ? value : undefined;
};

/** Returns the result of a formula; undefined if it isn't a number. */
export const evaluate = (text: string, values: AnyValues): number | undefined => {
  const value = result(text, values);
  return typeof value === 'number' ? plain(value) : undefined;
};

/** Returns whether a condition is met. Invalid conditions are not. */
export const holds = (text: string, values: AnyValues): boolean => {
  const value = result(text, values);
  return value !== undefined && isSaid(value);
};

const ASSIGNMENT = /^\s*([A-Za-z_]\w*)\s*=([^=]+)$/;

/**
 * Applies successive assignments (`name = formula`), separated by line breaks or ";". Only existing names can
 * be assigned. If one part is invalid, nothing changes.
 */
export const assigned = <Known extends Values>(text: string, values: Known): Known => {
  let result = values;
  for (const part of text.split(/[;\n]/)) {
    if (part.trim() === '') continue;
    const [, name = '', sum = ''] = ASSIGNMENT.exec(part) ?? [];
    const value = evaluate(sum, result);
    if (value === undefined || !Object.hasOwn(values, name)) return values;
    result = { ...result, [name]: value };
  }
  return result;
};
