/*
 * Turns a group's options into controls chosen by the group's type: text fields, check buttons or
 * radio buttons. What was entered before is looked up in `fields` by group and index, and each
 * change goes straight to `onEntered`, so the parent holds all values.
 */
import { enteredAt, type UdfFields, type UdfGroup, type UdfOption } from '@/documents/fields/udf';
import { UDF_CHECK, UDF_INPUT } from '@/foundation/constants/values';
import { useTexts } from '../useTexts';
import { CartInput, type CartInputProps } from './CartInput';
import { CartMultiSelect } from './CartMultiSelect';
import { CartSelect } from './CartSelect';

interface GroupOptionsProps {
  group: UdfGroup;
  fields: readonly UdfFields[];
  onEntered: (entered: UdfFields) => void;
  /** Includes the whole group in the entered value. */
  keepsGroup?: boolean;
  /** Additional properties for text fields. */
  input?: (
    option: UdfOption,
    place: number,
  ) => Partial<Pick<CartInputProps, 'value' | 'editable' | 'multiline'>>;
}

/** The options of one group of user-defined fields. */
export const GroupOptions = ({ group, fields, onEntered, keepsGroup, input }: GroupOptionsProps) => {
  const texts = useTexts();
  const { code, name, type, options = [], required } = group;
  // Every type other than UDF_CHECK gets radio buttons here, but UDF_INPUT is handled separately
  // below and never uses this.
  const Choice = type === UDF_CHECK ? CartMultiSelect : CartSelect;
  return options.map((item, index) => {
    // The index keeps keys distinct when two options share a value, such as "5|0" and "5|1".
    const key = `${item.value}|${index}`;
    const option = { parentCode: code, parentName: name, item, index, rest: keepsGroup ? group : undefined };
    // For a choice, the mere presence of a record means active; a text field shows the record's
    // value, unless `input` supplies another one.
    const entered = enteredAt(fields, group, index);
    return type === UDF_INPUT ? (
      <CartInput
        key={key}
        {...option}
        lang={texts}
        value={entered?.value}
        onChange={onEntered}
        {...input?.(item, index)}
      />
    ) : (
      <Choice key={key} {...option} active={entered !== undefined} priority={required} onClick={onEntered} />
    );
  });
};
