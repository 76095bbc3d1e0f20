import { UDF_CHECK, UDF_INPUT, UDF_SELECT } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import { asText, isRecord, recordsOf } from '@/storage/access/toRow';

/** Custom fields of documents, lines and visits: definitions and entered values. */

type Flag = number | string | boolean | null | undefined;

export interface UdfOption {
  readonly name?: string;
  /** Identifies the option within its group. */
  readonly value?: string;
  readonly required?: Flag;
  /** A condition under which a required text may stay empty. */
  readonly formula?: string;
}

/** A choice between options, or a set of texts to fill in. */
export interface UdfGroup {
  readonly name: string;
  readonly code: string;
  readonly type: string;
  readonly required?: Flag;
  /** The document type that it applies to; empty for all. */
  readonly document?: string;
  /** The field of the customer, branch or document that its value replaces on screen. */
  readonly realm?: string;
  readonly options?: readonly UdfOption[];
}

/** An option that was chosen or filled in. Stored with its fields in this order. */
export interface UdfFields {
  readonly code: string;
  /** Name of the group. */
  readonly title?: string;
  readonly item?: UdfOption;
  /** Index of the option in its group. */
  readonly selected?: number;
  readonly type: string;
  readonly value: string;
  /** Copied from the group; an empty object for texts, which have their own flag. */
  readonly required?: Flag | Record<string, never>;
  /** The whole group, if the caller needs it. */
  readonly rest?: UdfGroup;
}

const replaces = (entered: UdfFields, other: UdfFields): boolean => {
  if (other.code !== entered.code) return false;
  if (entered.type === UDF_SELECT) return true;
  return entered.type === UDF_INPUT && other.type === UDF_INPUT && other.item?.value === entered.item?.value;
};

type Place = Pick<UdfFields, 'code' | 'type' | 'item' | 'selected'>;

/** The company may reorder its options, so the place counts only for options without a value. */
const isAt = (option: Place) => (field: UdfFields) => {
  const isSame = option.item?.value
    ? field.item?.value === option.item.value
    : field.selected === option.selected;
  return field.code === option.code && field.type === option.type && isSame;
};

/** Adds an entry. Selecting a ticked option again removes it. */
export const withEntered = (fields: readonly UdfFields[], entered: UdfFields): UdfFields[] => {
  const isTick = entered.type === UDF_CHECK && fields.some(isAt(entered));
  if (isTick) return fields.filter((field) => !isAt(entered)(field));
  return [...fields.filter((field) => !replaces(entered, field)), entered];
};

/** The entry for the option at this index of the group. */
export const enteredAt = (
  fields: readonly UdfFields[],
  { code, type, options }: UdfGroup,
  place: number,
): UdfFields | undefined => fields.find(isAt({ code, type, item: options?.[place], selected: place }));

const isRequired = ({ required }: { readonly required?: Flag }): boolean => isOn(required);

type Excuse = (option: UdfOption) => boolean;

const isComplete = (group: UdfGroup, entered: readonly UdfFields[], isExcused: Excuse): boolean => {
  const own = entered.filter((field) => field.code === group.code);
  if (group.type !== UDF_INPUT) return own.length > 0 && own.every((field) => field.value !== '');
  const filled = own.filter((field) => field.value !== '').map((field) => field.item?.value);
  const needed = (group.options ?? []).filter((option) => isRequired(option) && !isExcused(option));
  return needed.every((option) => filled.includes(option.value));
};

/** Reads the groups in a company setting. Options may be missing, or be a record instead of a list. */
const groupsIn = (setting: unknown): UdfGroup[] =>
  recordsOf(setting).map((group) => ({
    ...(group as unknown as UdfGroup),
    name: asText(group.name),
    type: asText(group.type).toLowerCase(),
    options: Object.values(group.options ?? {}).filter(isRecord),
  }));

/** Groups of the setting that can be filled in for this type of document. */
export const groupsOf = (setting: unknown, documentType: string): UdfGroup[] =>
  groupsIn(setting).filter(
    ({ document, options = [] }) => options.length > 0 && (!document || document === documentType),
  );

/** Required groups that are incomplete. */
export const missingGroups = (
  groups: readonly UdfGroup[],
  entered: readonly UdfFields[],
  isExcused: Excuse = () => false,
): UdfGroup[] => groups.filter((group) => isRequired(group) && !isComplete(group, entered, isExcused));
