/**
 * Sums that the back office writes, such as `unitPrice = displayUnitPrice * 0.9`. They know numbers,
 * + - * /, parentheses and the names they are given, and nothing else: no text of theirs is ever run.
 */

type Values = Readonly<Record<string, number>>;

const TOKENS = /\s*(\d+\.?\d*|\.\d+|[A-Za-z_]\w*|[-+*/()])/y;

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

/** Without the noise of binary fractions: 0.1 + 0.2 is 0.3. */
const plain = (value: number): number => Number(value.toPrecision(12));

/** Nobody writes such sums by hand; a longer chain of parentheses would end the app. */
const DEEPEST = 100;

/** Nothing when the text is no sum, names something unknown or divides by zero. */
export const evaluate = (text: string, values: Values): number | undefined => {
  const tokens = tokensOf(text);
  if (!tokens) return undefined;
  let place = 0;
  const takes = (...wanted: readonly string[]): string | undefined => {
    const token = tokens[place];
    if (token === undefined || !wanted.includes(token)) return undefined;
    place += 1;
    return token;
  };

  let depth = 0;
  const nested = (inner: () => number): number => {
    if (depth >= DEEPEST) return Number.NaN;
    depth += 1;
    const value = inner();
    depth -= 1;
    return value;
  };

  // What can't be read is NaN, which every operation keeps.
  const operand = (): number => {
    if (takes('-')) return -nested(operand);
    if (takes('(')) {
      const inner = nested(sum);
      return takes(')') ? inner : Number.NaN;
    }
    const token = tokens[place] ?? '';
    place += 1;
    if (Object.hasOwn(values, token)) return values[token] ?? Number.NaN;
    return /^[\d.]/.test(token) ? Number(token) : Number.NaN;
  };
  const product = (): number => {
    let result = operand();
    for (let sign = takes('*', '/'); sign; sign = takes('*', '/')) {
      result = sign === '*' ? result * operand() : result / operand();
    }
    return result;
  };
  const sum = (): number => {
    let result = product();
    for (let sign = takes('+', '-'); sign; sign = takes('+', '-')) {
      result = sign === '+' ? result + product() : result - product();
    }
    return result;
  };

  const result = sum();
  return place === tokens.length && Number.isFinite(result) ? plain(result) : undefined;
};

const ASSIGNMENT = /^\s*([A-Za-z_]\w*)\s*=([^=]+)$/;

/**
 * The values after each `name = sum` in turn, which stand on lines of their own or between ";". Only
 * known names can be given a value; one part that can't be worked out leaves everything as it was.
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
