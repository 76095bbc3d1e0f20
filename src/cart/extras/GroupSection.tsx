import { memo } from 'react';
import { enteredAt, type UdfFields, type UdfGroup } from '@/documents/fields/udf';
import { UDF_CHECK, UDF_INPUT } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import { Button } from '@/widgets/Button';
import { CartInput } from '@/widgets/udf/CartInput';
import { CartMultiSelect } from '@/widgets/udf/CartMultiSelect';
import { CartSelect } from '@/widgets/udf/CartSelect';
import { useTexts } from '@/widgets/useTexts';
import { groupSummary } from './groupSummary';
import { Section } from './Section';

interface GroupSectionProps {
  group: UdfGroup;
  fields: readonly UdfFields[];
  onEntered: (entered: UdfFields) => void;
  /** Shows all options on a page of their own. */
  onOpen: (group: UdfGroup) => void;
}

/** More of them would bury what follows. */
const MOST = 5;

/** One group of the company's own fields. */
export const GroupSection = memo(({ group, fields, onEntered, onOpen }: GroupSectionProps) => {
  const texts = useTexts();
  const { code, name, options = [], required } = group;
  const common = { parentCode: code, parentName: name, rest: group };
  if (group.type === UDF_INPUT) {
    return (
      <Section title={name}>
        {options.map((item, index) => (
          <CartInput
            key={item.value}
            {...common}
            item={item}
            index={index}
            lang={texts}
            multiline
            value={enteredAt(fields, group, index)?.value}
            onChange={onEntered}
          />
        ))}
      </Section>
    );
  }
  const Choice = group.type === UDF_CHECK ? CartMultiSelect : CartSelect;
  return (
    <Section title={name} isRequired={isOn(required)}>
      {options.length > MOST ? (
        <Button kind="secondary" text={groupSummary(group, fields)} onPress={() => onOpen(group)} />
      ) : (
        options.map((item, index) => (
          <Choice
            key={item.value}
            {...common}
            item={item}
            index={index}
            active={enteredAt(fields, group, index) !== undefined}
            priority={required}
            onClick={onEntered}
          />
        ))
      )}
    </Section>
  );
});
