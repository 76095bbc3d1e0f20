import {
  enteredAt,
  groupsOf,
  type UdfFields,
  type UdfGroup,
  type UdfOption,
  withEntered,
} from '@/documents/fields/udf';
import { UDF_INPUT } from '@/foundation/constants/values';
import { trimCurrency } from '@/foundation/helper/moneyTexts';
import { fixed, isNumeric } from '@/foundation/helper/numbers';
import { flags } from '@/foundation/state/flags';
import { namedValues } from '../pricing/calculators';
import { evaluate } from '../pricing/formula';
import type { LineEntry, Step } from './lineEntry';
import { type PricedEntry, priced } from './pricedEntry';

/**
 * User-defined fields of a line. Their values can be calculated from other fields or from the line's figures.
 */

interface LineOption extends UdfOption {
  readonly id?: string;
  readonly editable?: number | string | boolean | null;
  /** The key "@weight" shows the value `weight`. */
  readonly format?: { readonly key?: string | null; readonly type?: string };
  /** "@value" stands for the typed text. */
  readonly formula?: string;
  /** The name under which the result is stored. */
  readonly state?: string;
}

export interface LineGroup extends UdfGroup {
  readonly options: readonly LineOption[];
}

/** Groups for this document type and those for all types; none if this type has no groups of its own. */
export const lineGroups = (documentType: string): readonly LineGroup[] => {
  const groups = groupsOf(flags.app_addproduct_udf, documentType) as LineGroup[];
  return groups.some((group) => group.document === documentType) ? groups : [];
};

export const isEditable = ({ editable }: LineOption): boolean =>
  editable !== false && (!isNumeric(editable) || Number(editable) !== 0);

const valuesOf = (entry: PricedEntry) => ({
  ...namedValues(entry, entry.minPrice),
  ...entry.udfValues,
});

const shownNumber = (value: number): string => trimCurrency(fixed(value));

/** Returns the entered text, or the calculated value that the field shows. */
export const fieldText = (entry: PricedEntry, group: LineGroup, place: number): string => {
  const entered = enteredAt(entry.udfSelections, group, place);
  if (entered) return entered.value;
  const { key, type } = group.options[place]?.format ?? {};
  const value = key?.includes('@') ? valuesOf(entry)[key.replace('@', '')] : undefined;
  if (value === undefined) return '';
  return type === 'number' ? shownNumber(value) : String(value);
};

/** A result is also stored as an entry of the field that shows it. */
const resultEntry = (group: LineGroup, state: string, result: number): UdfFields | undefined => {
  const place = group.options.findIndex((option) => option.format?.key?.includes(state));
  const option = group.options[place];
  if (!option) return undefined;
  return {
    code: option.id ?? '',
    title: option.name,
    item: option,
    selected: place,
    type: UDF_INPUT,
    value: fixed(result),
    required: {},
  };
};

type Fields = Pick<LineEntry, 'udfSelections' | 'udfValues'>;

/** Replaces the previous result. */
const withResult = (fields: readonly UdfFields[], result: UdfFields): readonly UdfFields[] => {
  const isOld = ({ code, type, item }: UdfFields): boolean =>
    code === result.code && type === result.type && item?.value === result.item?.value;
  return fields.some(isOld) ? fields.map((field) => (isOld(field) ? result : field)) : [...fields, result];
};

/** Applies the field's formula to the entered text. Changes nothing if the formula fails. */
const withFormula = <Entry extends Fields>(
  entry: Entry,
  group: LineGroup,
  entered: UdfFields,
  figures: PricedEntry,
): Entry => {
  const { formula, state } = (entered.item ?? {}) as LineOption;
  if (entered.type !== UDF_INPUT || !formula || !state) return entry;
  const sum = formula.replaceAll('@value', () => entered.value || '0');
  const result = evaluate(sum, { ...valuesOf(figures), ...entry.udfValues });
  if (result === undefined) return entry;
  const kept = resultEntry(group, state, result);
  return {
    ...entry,
    udfValues: { ...entry.udfValues, [state]: result },
    udfSelections: kept ? withResult(entry.udfSelections, kept) : entry.udfSelections,
  };
};

export const enteredField =
  (group: LineGroup, entered: UdfFields): Step =>
  (entry, context) => {
    const { formula, state } = (entered.item ?? {}) as LineOption;
    const isFormula = entered.type === UDF_INPUT && formula && state;
    if (isFormula && entered.value !== '' && !isNumeric(entered.value)) return entry;
    const next = { ...entry, udfSelections: withEntered(entry.udfSelections, entered) };
    return withFormula(next, group, entered, priced(next, context));
  };

/** Evaluates all formulas again, as they may use the quantity. */
export const recalculated = <Entry extends Fields>(
  entry: Entry,
  documentType: string,
  figures: PricedEntry,
): Entry => {
  const groups = lineGroups(documentType);
  return entry.udfSelections.reduce((next, entered) => {
    const group = groups.find(({ code }) => code === entered.code);
    return group ? withFormula(next, group, entered, figures) : next;
  }, entry);
};
