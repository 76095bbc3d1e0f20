import {
  enteredAt,
  type UdfFields,
  type UdfGroup,
  type UdfOption,
  withEntered,
} from '@/documents/fields/udf';
import { UDF_INPUT } from '@/foundation/constants/flags';
import { trimCurrency } from '@/foundation/helper/moneyTexts';
import { fixed, isNumeric } from '@/foundation/helper/numbers';
import { flags } from '@/foundation/state/flags';
import { namedValues } from '../pricing/calculators';
import { evaluate } from '../pricing/formula';
import type { Step } from './entryState';
import type { Worked } from './figures';
import type { LineEntry } from './lineEntry';

/** The company's own fields of a line. A text may be worked out from another or from the line's figures. */

interface LineOption extends UdfOption {
  readonly id?: string;
  readonly editable?: number | string;
  /** "@weight" as key shows the value of that name. */
  readonly format?: { readonly key?: string; readonly type?: string };
  /** In it "@value" stands for the text that is typed. */
  readonly formula?: string;
  /** The name under which the formula's result is kept. */
  readonly state?: string;
}

export interface LineGroup extends UdfGroup {
  readonly options: readonly LineOption[];
}

/** Those of this type of document, with those for all types; none when the type has none of its own. */
export const lineGroups = (documentType: string): readonly LineGroup[] => {
  const all = Array.isArray(flags.app_addproduct_udf) ? (flags.app_addproduct_udf as LineGroup[]) : [];
  const filled = all.filter((group) => group.options?.length > 0);
  if (!filled.some((group) => group.document === documentType)) return [];
  return filled.filter((group) => !group.document || group.document === documentType);
};

export const isEditable = ({ editable }: LineOption): boolean =>
  editable === undefined || Number(editable) !== 0;

const valuesOf = (entry: Worked | LineEntry) => ({
  ...namedValues(entry, 'minPrice' in entry ? entry.minPrice : 0),
  ...entry.udfValues,
});

const shownNumber = (value: number): string => trimCurrency(fixed(value));

/** What a text field shows: what was entered, or the value that it stands for. */
export const fieldText = (entry: Worked, group: LineGroup, place: number): string => {
  const entered = enteredAt(entry.udfSelections, group, place);
  if (entered) return entered.value;
  const { key = '', type } = group.options[place]?.format ?? {};
  const value = key.includes('@') ? valuesOf(entry)[key.replace('@', '')] : undefined;
  if (value === undefined) return '';
  return type === 'number' ? shownNumber(value) : String(value);
};

/** The field that shows a result also keeps it, as an entry of its own. */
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

export const enteredField =
  (group: LineGroup, entered: UdfFields): Step =>
  (entry) => {
    const { formula, state } = (entered.item ?? {}) as LineOption;
    const udfSelections = withEntered(entry.udfSelections, entered);
    if (entered.type !== UDF_INPUT || !formula || !state) return { ...entry, udfSelections };
    if (entered.value !== '' && !isNumeric(entered.value)) return entry;
    const sum = formula.replaceAll('@value', () => entered.value || '0');
    const result = evaluate(sum, valuesOf(entry));
    if (result === undefined) return { ...entry, udfSelections };
    const kept = resultEntry(group, state, result);
    return {
      ...entry,
      udfValues: { ...entry.udfValues, [state]: result },
      udfSelections: kept ? withEntered(udfSelections, kept) : udfSelections,
    };
  };
