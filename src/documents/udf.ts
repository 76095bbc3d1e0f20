import { UDF_INPUT } from '@/foundation/constants/flags';

/** Fields that a company adds to its documents: their definitions, and what was entered. */

type Flag = number | string | null | undefined;

interface UdfOption {
  readonly name?: string;
  /** Names the option within its group. */
  readonly value?: string;
  readonly required?: Flag;
}

/** One group of options: a choice, or a set of texts to fill in. */
export interface UdfGroup {
  readonly name: string;
  readonly code: string;
  readonly type: string;
  readonly required?: Flag;
  /** The document type that it is for; empty for all. */
  readonly document?: string;
  readonly options?: readonly UdfOption[];
}

/** One option that was chosen or filled in. */
export interface UdfFields {
  readonly code: string;
  readonly type: string;
  readonly value: string;
  readonly item?: UdfOption;
}

const isRequired = ({ required }: { readonly required?: Flag }): boolean => String(required) === '1';

/** A group of texts needs one, and each text that is required by itself. */
const isComplete = (group: UdfGroup, entered: readonly UdfFields[]): boolean => {
  const own = entered.filter((field) => field.code === group.code);
  if (group.type !== UDF_INPUT) return own.length > 0 && own.every((field) => field.value !== '');
  const filled = own.filter((field) => field.value !== '').map((field) => field.item?.value);
  const needed = (group.options ?? []).filter(isRequired);
  return filled.length > 0 && needed.every((option) => filled.includes(option.value));
};

/** The required groups of this type of document that are not complete. */
export const missingGroups = (
  groups: readonly UdfGroup[],
  entered: readonly UdfFields[],
  documentType: string,
): UdfGroup[] =>
  groups.filter(
    (group) =>
      isRequired(group) &&
      (!group.document || group.document === documentType) &&
      !isComplete(group, entered),
  );
