/*
 * Renders one block per custom field group and brings the missing one into view. Each block
 * remembers its own vertical position from layout and reports it through onReveal when the missing
 * part names its code. Entries aren't kept here: they come in through fields and leave through
 * onEntered.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UdfFields, UdfGroup } from '@/documents/fields/udf';
import { UDF_INPUT } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { corner, shade, space, type } from '@/widgets/theme';
import { GroupOptions } from '@/widgets/udf/GroupOptions';
import { RequiredHint } from '@/widgets/udf/RequiredHint';
import type { MissingPart } from '../record/isComplete';

interface FieldEntry {
  fields: readonly UdfFields[];
  /** This field is highlighted until something is entered. */
  missing: MissingPart | undefined;
  /**
   * Keep this function stable between renders. It is a dependency of the effect in Field, so a new
   * one would scroll the page again while a field is still marked missing.
   */
  onReveal: (top: number) => void;
  onEntered: (entered: UdfFields) => void;
}

const Field = ({ group, missing, onReveal, ...entry }: FieldEntry & { group: UdfGroup }) => {
  // A ref is enough, as the position is only read when scrolling and a change needs no new render.
  // It is relative to the parent view, since VisitFields adds no wrapper.
  const top = useRef(0);
  const { code } = group;
  useEffect(() => {
    if (missing?.field === code) onReveal(top.current);
  }, [missing, code, onReveal]);
  // One entry with this group's code counts as filled and removes the highlight, even while
  // missing still names the field.
  const isEmpty = !entry.fields.some((field) => field.code === code);
  return (
    <View
      role="group"
      aria-label={group.name}
      onLayout={({ nativeEvent }) => {
        top.current = nativeEvent.layout.y;
      }}
      style={[styles.group, missing?.field === code && isEmpty && styles.missing]}
    >
      <PlainText style={styles.name}>{group.name}</PlainText>
      <GroupOptions group={group} {...entry} />
      {group.type !== UDF_INPUT && <RequiredHint isRequired={isOn(group.required)} />}
    </View>
  );
};

/** The company's custom fields for visits. */
export const VisitFields = ({ groups, ...entry }: FieldEntry & { groups: readonly UdfGroup[] }) =>
  groups.map((group) => <Field key={group.code} group={group} {...entry} />);

const styles = StyleSheet.create({
  group: {
    marginHorizontal: space.s,
    paddingHorizontal: space.s,
    paddingTop: space.m,
    borderWidth: 2,
    borderRadius: corner.m,
    borderColor: 'transparent',
  },
  missing: { borderColor: shade.danger },
  name: {
    ...type.title,
    color: shade.ink,
    paddingBottom: space.xs,
    marginBottom: space.s,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
});
