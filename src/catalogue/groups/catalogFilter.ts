/*
 * Turns the company's tag setting into choices, and converts the user's input to a stored filter
 * and back. `entryOf` fills the input from a filter, `toggled` returns a changed copy, and
 * `filterOf` builds the filter again. Both directions treat the numbers in `OPEN` as no limit, so
 * an entered 0 comes back as an empty field.
 */
import { MAX_NEG, MAX_POS } from '@/foundation/constants/values';
import { readNumber } from '@/foundation/helper/numbers';
import type { FlagValue } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';
import type { CatalogFilterValue } from '@/storage/readers/catalogueFilter';

/** The catalogue filter: the tags that the company offers, the user's input, and the resulting filter. */

interface TagGroup {
  readonly name: string;
  readonly values: readonly string[];
}

/**
 * Reads the values of an array or an object; other input gives an empty list. Trimming comes
 * before the `Set`, so `'Boh '` and `'Boh'` become one value, whereas `'boh'` and `'Boh'` stay
 * separate.
 */
const textsIn = (values: unknown): string[] => {
  if (!Array.isArray(values) && !isObject(values)) return [];
  const texts = Object.values(values).map((value) => String(value ?? '').trim());
  const byLetters = (a: string, b: string): number => (a.toUpperCase() < b.toUpperCase() ? -1 : 1);
  return [...new Set(texts)].filter(Boolean).sort(byLetters);
};

/** Returns undefined if the company has no filter. */
export const offeredTags = (setting: FlagValue | undefined): readonly TagGroup[] | undefined =>
  Array.isArray(setting)
    ? setting.filter(isObject).map((entry) => {
        const { k, v } = entry as { readonly k?: unknown; readonly v?: unknown };
        return { name: String(k ?? ''), values: textsIn(v) };
      })
    : undefined;

/** The user's input. An empty stock field means no limit. */
export interface FilterEntry {
  readonly tags: Readonly<Record<string, readonly string[]>>;
  readonly a_qty_from: string;
  readonly a_qty_to: string;
  readonly r_qty_from: string;
  readonly r_qty_to: string;
}

export const noFilter: FilterEntry = {
  ...{ tags: {}, a_qty_from: '', a_qty_to: '', r_qty_from: '', r_qty_to: '' },
};

/**
 * `endOf` writes `MAX_NEG` for an empty field, for upper limits too. Without it in this list,
 * empty input would produce a filter.
 */
const OPEN: readonly number[] = [0, MAX_NEG, MAX_POS];

const endText = (end: number): string => (OPEN.includes(end) ? '' : String(end));

export const entryOf = (filter: CatalogFilterValue | undefined): FilterEntry => {
  const { tags = {}, ranges } = filter ?? {};
  if (!ranges) return { ...noFilter, tags };
  const { available_stock, ready_stock } = ranges;
  return {
    tags,
    a_qty_from: endText(available_stock.avail_from),
    a_qty_to: endText(available_stock.avail_to),
    r_qty_from: endText(ready_stock.ready_from),
    r_qty_to: endText(ready_stock.ready_to),
  };
};

/** Selects a value, or clears it if it is already selected. */
export const toggled = (entry: FilterEntry, name: string, value: string): FilterEntry => {
  const chosen = entry.tags[name] ?? [];
  const others = chosen.filter((other) => other !== value);
  const isChosen = others.length < chosen.length;
  return { ...entry, tags: { ...entry.tags, [name]: isChosen ? others : [...chosen, value] } };
};

const endOf = (text: string): number => (text === '' ? MAX_NEG : readNumber(text));

/** Returns undefined for an empty filter. */
export const filterOf = (entry: FilterEntry): CatalogFilterValue | undefined => {
  // Taking back the last value of a tag leaves an empty list under its name, which would otherwise
  // make the filter look non-empty.
  const tags = Object.fromEntries(Object.entries(entry.tags).filter(([, values]) => values.length > 0));
  const ranges = {
    ready_stock: { ready_from: endOf(entry.r_qty_from), ready_to: endOf(entry.r_qty_to) },
    available_stock: { avail_from: endOf(entry.a_qty_from), avail_to: endOf(entry.a_qty_to) },
  };
  const ends = [...Object.values(ranges.ready_stock), ...Object.values(ranges.available_stock)];
  // One real limit is enough to keep the filter: 15 as the lowest available stock gives one end
  // outside `OPEN`, even without tags.
  if (Object.keys(tags).length === 0 && ends.every((end) => OPEN.includes(end))) return undefined;
  return { tags, ranges };
};

/**
 * Counts the selected values, not the tag names: `Boh` and `Sun` under `Brand` make 2.
 */
export const chosenTags = (filter: CatalogFilterValue | undefined): number =>
  Object.values(filter?.tags ?? {}).flat().length;
