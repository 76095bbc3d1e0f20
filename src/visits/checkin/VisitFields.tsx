import { StyleSheet, View } from 'react-native';
import type { UdfFields, UdfGroup } from '@/documents/fields/udf';
import { UDF_INPUT } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { GroupOptions } from '@/widgets/udf/GroupOptions';
import { RequiredHint } from '@/widgets/udf/RequiredHint';

interface VisitFieldsProps {
  groups: readonly UdfGroup[];
  fields: readonly UdfFields[];
  onEntered: (entered: UdfFields) => void;
}

/** What the company asks about each visit. */
export const VisitFields = ({ groups, ...entry }: VisitFieldsProps) =>
  groups.map((group) => (
    <View key={group.code} role="group" aria-label={group.name} style={styles.group}>
      <PlainText style={styles.name}>{group.name}</PlainText>
      <GroupOptions group={group} {...entry} />
      {group.type !== UDF_INPUT && <RequiredHint isRequired={isOn(group.required)} />}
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
});
