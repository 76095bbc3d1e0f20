const SHAPE =
  /^\s*(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[T\s]+(\d{1,2})(?::(\d{1,2}))?(?::(\d{1,2}))?(?:\.(\d{1,3})\d*)?(Z|[+-]\d\d:\d\d)?)?/;

/** Default time zones. In ISO 8601, dates without a time are UTC, but those with a time are local. */
const ZONES = {
  iso: { day: 'Z', time: '' },
  local: { day: '', time: '' },
  utc: { day: 'Z', time: 'Z' },
} as const;

/**
 * Parses dates in the formats of rows and servers: year, month, day and optionally a time, with or without
 * leading zeros. JavaScript engines differ in what `Date` accepts. Returns an invalid date for anything else.
 */
export const readDate = (value: unknown, zones: keyof typeof ZONES = 'iso'): Date => {
  if (value instanceof Date) return value;
  if (typeof value === 'number') return new Date(value);
  const [, year, month = '', day = '', hour, minute = '', second = '', fraction = '', zone] =
    SHAPE.exec(String(value ?? '')) ?? [];
  const two = (digits: string): string => digits.padStart(2, '0');
  const time = `${two(hour ?? '')}:${two(minute)}:${two(second)}.${fraction.padEnd(3, '0')}`;
  return new Date(
    `${year}-${two(month)}-${two(day)}T${time}${zone ?? ZONES[zones][hour === undefined ? 'day' : 'time']}`,
  );
};

export const isDate = (date: Date): boolean => !Number.isNaN(date.getTime());
