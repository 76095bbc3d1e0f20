import type { UdfFields, UdfGroup, UdfOption } from '@/documents/fields/udf';

/** What the controls of one option have in common. */
export interface OptionProps {
  /** The code of the option's group. */
  readonly parentCode: string;
  readonly parentName: string;
  readonly item: UdfOption;
  /** The option's place in its group. */
  readonly index: number;
  /** Kept with what is entered. */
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
