/*
 * Renders the user-defined groups of a line, each with its title, its options and, except for
 * input groups, a hint whether it is required. What the user enters becomes a step on the line's
 * entry, and the texts come back from the priced figures, so calculated fields show their results.
 */
import { StyleSheet, View } from 'react-native';
import { UDF_INPUT } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { GroupOptions } from '@/widgets/udf/GroupOptions';
import { RequiredHint } from '@/widgets/udf/RequiredHint';
import { enteredField, fieldText, isEditable, type LineGroup } from './udfEntry';
import type { LineInHand } from './useLineEntry';

interface UdfGroupsProps {
  line: LineInHand;
  groups: readonly LineGroup[];
}

/**
 * A field is found by its place among the group's options, so the options must keep their order
 * between entering and showing.
 */
export const UdfGroups = ({ line: { figures, change }, groups }: UdfGroupsProps) =>
  groups.map((group) => (
    <View key={group.code} style={styles.group}>
      <PlainText style={styles.title}>{group.name}</PlainText>
      <GroupOptions
        group={group}
        fields={figures.udfSelections}
        onEntered={(entered) => change(enteredField(group, entered))}
        input={(option, place) => ({
          value: fieldText(figures, group, place),
          editable: isEditable(option),
        })}
      />
      {group.type !== UDF_INPUT && <RequiredHint isRequired={isOn(group.required)} />}
    </View>
  ));

const styles = StyleSheet.create({
  group: { gap: space.xs },
  title: { ...type.body, fontWeight: '600', color: shade.ink },
});
