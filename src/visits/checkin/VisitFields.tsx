import { StyleSheet, View } from 'react-native';
import { enteredAt, type UdfFields, type UdfGroup } from '@/documents/fields/udf';
import { UDF_CHECK, UDF_INPUT } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { CartInput } from '@/widgets/udf/CartInput';
import { CartMultiSelect } from '@/widgets/udf/CartMultiSelect';
import { CartSelect } from '@/widgets/udf/CartSelect';
import { useTexts } from '@/widgets/useTexts';

interface GroupProps {
  group: UdfGroup;
  fields: readonly UdfFields[];
  onEntered: (entered: UdfFields) => void;
}

const Choices = ({ group, fields, onEntered }: GroupProps) => {
  const texts = useTexts();
  const { code, name, options = [], required } = group;
  const Choice = group.type === UDF_CHECK ? CartMultiSelect : CartSelect;
  return (
    <>
      {options.map((item, index) => (
        <Choice
          key={item.value}
          parentCode={code}
          parentName={name}
          item={item}
          index={index}
          active={enteredAt(fields, group, index) !== undefined}
          priority={required}
          onClick={onEntered}
        />
      ))}
      <PlainText style={isOn(required) ? styles.required : styles.optional}>
        {`* ${isOn(required) ? texts.required : texts.optional}`}
      </PlainText>
    </>
  );
};

const Inputs = ({ group, fields, onEntered }: GroupProps) => {
  const texts = useTexts();
  return group.options?.map((item, index) => (
    <CartInput
      key={item.value}
      parentCode={group.code}
      parentName={group.name}
      item={item}
      index={index}
      lang={texts}
      value={enteredAt(fields, group, index)?.value}
      onChange={onEntered}
    />
  ));
};

interface VisitFieldsProps extends Omit<GroupProps, 'group'> {
  groups: readonly UdfGroup[];
}

/** What the company asks about each visit. */
export const VisitFields = ({ groups, ...props }: VisitFieldsProps) =>
  groups.map((group) => (
    <View key={group.code} role="group" aria-label={group.name} style={styles.group}>
      <PlainText style={styles.name}>{group.name}</PlainText>
      {group.type === UDF_INPUT ? <Inputs group={group} {...props} /> : <Choices group={group} {...props} />}
    </View>
  ));

const styles = StyleSheet.create({
  group: { paddingHorizontal: space.m, paddingTop: space.m },
  name: {
    ...type.title,
    color: shade.ink,
    paddingBottom: space.xs,
    marginBottom: space.s,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  required: { ...type.small, color: shade.danger },
  optional: { ...type.small, color: shade.quiet },
});
