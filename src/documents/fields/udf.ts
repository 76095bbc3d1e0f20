import { UDF_CHECK, UDF_INPUT, UDF_SELECT } from '@/foundation/constants/values';

/** Fields that a company adds to its documents, their lines and visits: their definitions, and what was entered. */

type Flag = number | string | null | undefined;

export interface UdfOption {
  readonly name?: string;
  /** Names the option within its group. */
  readonly value?: string;
  readonly required?: Flag;
  /** The text may be missing while this holds. */
  readonly formula?: string;
}

/** One group of options: a choice, or a set of texts to fill in. */
export interface UdfGroup {
  readonly name: string;
  readonly code: string;
  readonly type: string;
  readonly required?: Flag;
  /** The document type that it is for; empty for all. */
  readonly document?: string;
  /** The field of the customer, branch or document in whose place its value is shown. */
  readonly realm?: string;
  readonly options?: readonly UdfOption[];
}

/** One option that was chosen or filled in; stored with its fields in this order. */
export interface UdfFields {
  readonly code: string;
  /** The name of its group. */
  readonly title?: string;
  readonly item?: UdfOption;
  /** The option's place in its group. */
  readonly selected?: number;
  readonly type: string;
  readonly value: string;
  /** The group's; an empty record for a text, which has its own. */
  readonly required?: Flag | Record<string, never>;
  /** The whole group, where the caller wants it kept. */
  readonly rest?: UdfGroup;
}

const replaces = (entered: UdfFields, other: UdfFields): boolean => {
  if (other.code !== entered.code) return false;
  if (entered.type === UDF_SELECT) return true;
  return entered.type === UDF_INPUT && other.type === UDF_INPUT && other.item?.value === entered.item?.value;
};

const isAt = (group: Pick<UdfGroup, 'code' | 'type'>, place: number | undefined) => (field: UdfFields) =>
  field.code === group.code && field.type === group.type && field.selected === place;

/** What is entered after this option too; one that is ticked already loses its tick. */
export const withEntered = (fields: readonly UdfFields[], entered: UdfFields): UdfFields[] => {
  const isTick = entered.type === UDF_CHECK && fields.some(isAt(entered, entered.selected));
  if (isTick) return fields.filter((field) => !isAt(entered, entered.selected)(field));
  return [...fields.filter((field) => !replaces(entered, field)), entered];
};

/** What was entered for the option at this place of its group. */
export const enteredAt = (
  fields: readonly UdfFields[],
  group: Pick<UdfGroup, 'code' | 'type'>,
  place: number,
): UdfFields | undefined => fields.find(isAt(group, place));

const isRequired = ({ required }: { readonly required?: Flag }): boolean => String(required) === '1';

type Excuse = (option: UdfOption) => boolean;

const isComplete = (group: UdfGroup, entered: readonly UdfFields[], isExcused: Excuse): boolean => {
  const own = entered.filter((field) => field.code === group.code);
  if (group.type !== UDF_INPUT) return own.length > 0 && own.every((field) => field.value !== '');
  const filled = own.filter((field) => field.value !== '').map((field) => field.item?.value);
  const needed = (group.options ?? []).filter((option) => isRequired(option) && !isExcused(option));
  return needed.every((option) => filled.includes(option.value));
};

/** Those that can be filled in on this type of document. */
export const groupsOf = (groups: readonly UdfGroup[], documentType: string): UdfGroup[] =>
  groups.filter(
    ({ document, options = [] }) => options.length > 0 && (!document || document === documentType),
  );

/** The required groups that are not complete. */
export const missingGroups = (
  groups: readonly UdfGroup[],
  entered: readonly UdfFields[],
  isExcused: Excuse = () => false,
): UdfGroup[] => groups.filter((group) => isRequired(group) && !isComplete(group, entered, isExcused));
