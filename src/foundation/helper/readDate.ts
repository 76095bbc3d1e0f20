const SHAPE =
  /^\s*(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[T\s]+(\d{1,2})(?::(\d{1,2}))?(?::(\d{1,2}))?(?:\.(\d{1,3})\d*)?(Z|[+-]\d\d:\d\d)?)?/;

/** The zone of a text that names none: ISO 8601 begins a day in UTC but tells the time of this place. */
const ZONES = {
  iso: { day: 'Z', time: '' },
  local: { day: '', time: '' },
  utc: { day: 'Z', time: 'Z' },
} as const;

/**
 * Reads a date from a text in the forms that rows and servers use: year, month and day, perhaps a time,
 * with or without leading zeros. Engines differ in what `Date` itself reads. Anything else is an
 * invalid date.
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
