import type { UdfFields, UdfGroup, UdfOption } from '@/documents/fields/udf';

/** Properties shared by all option controls. */
export interface OptionProps {
  /** The code of the option's group. */
  readonly parentCode: string;
  readonly parentName: string;
  readonly item: UdfOption;
  /** The option's index in its group. */
  readonly index: number;
  /** Included in the entered value. */
  readonly rest?: UdfGroup;
}

export const enteredOption = (
  { parentCode, parentName, item, index, rest }: OptionProps,
  type: string,
  value: string,
  required: UdfFields['required'],
): UdfFields => ({
  code: parentCode,
  title: parentName,
  item,
  selected: index,
  type,
  value,
  required,
  ...(rest && { rest }),
});
