import { StyleSheet, View } from 'react-native';
import { enteredAt } from '@/documents/fields/udf';
import { UDF_CHECK, UDF_INPUT } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { CartInput } from '@/widgets/udf/CartInput';
import { CartMultiSelect } from '@/widgets/udf/CartMultiSelect';
import { CartSelect } from '@/widgets/udf/CartSelect';
import { useTexts } from '@/widgets/useTexts';
import { enteredField, fieldText, isEditable, type LineGroup } from './udfEntry';
import type { LineInHand } from './useLineEntry';

interface UdfGroupsProps {
  line: LineInHand;
  groups: readonly LineGroup[];
}

const Options = ({ line: { figures, change }, group }: { line: LineInHand; group: LineGroup }) => {
  const texts = useTexts();
  return group.options.map((option, place) => {
    const common = { parentCode: group.code, parentName: group.name, item: option, index: place };
    const key = `${option.value}|${place}`;
    if (group.type === UDF_INPUT) {
      return (
        <CartInput
          key={key}
          {...common}
          lang={texts}
          value={fieldText(figures, group, place)}
          editable={isEditable(option)}
          onChange={(entered) => change(enteredField(group, entered))}
        />
      );
    }
    const Choice = group.type === UDF_CHECK ? CartMultiSelect : CartSelect;
    return (
      <Choice
        key={key}
        {...common}
        active={enteredAt(figures.udfSelections, group, place) !== undefined}
        priority={group.required}
        onClick={(entered) => change(enteredField(group, entered))}
      />
    );
  });
};

export const UdfGroups = ({ line, groups }: UdfGroupsProps) => {
  const texts = useTexts();
  return groups.map((group) => (
    <View key={group.code} style={styles.group}>
      <PlainText style={styles.title}>{group.name}</PlainText>
      <Options line={line} group={group} />
      {group.type !== UDF_INPUT && (
        <PlainText style={[styles.hint, isOn(group.required) && styles.required]}>
          {`* ${isOn(group.required) ? texts.required : texts.optional}`}
        </PlainText>
      )}
    </View>
  ));
};

const styles = StyleSheet.create({
  group: { gap: space.xs },
  title: { ...type.body, fontWeight: '600', color: shade.ink },
  hint: { ...type.small, color: shade.quiet },
  required: { color: shade.danger },
});
