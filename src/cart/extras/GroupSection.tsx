/*
 * Shows one custom group, either with its options in place or, when there are too many, as a row
 * that sums up the selection and opens a separate page. Entries made in place go straight to
 * `onEntered`, while the row only calls `onOpen`.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UdfFields, UdfGroup } from '@/documents/fields/udf';
import { UDF_INPUT } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import { PickerRow } from '@/widgets/picker/PickerRow';
import { space } from '@/widgets/theme';
import { GroupOptions } from '@/widgets/udf/GroupOptions';
import { groupSummary } from './groupSummary';
import { Section } from './Section';

interface GroupSectionProps {
  group: UdfGroup;
  /**
   * The entries of all groups; `groupSummary` picks out those that match this group's code and
   * type.
   */
  fields: readonly UdfFields[];
  onEntered: (entered: UdfFields) => void;
  /** Opens the page with all options. */
  onOpen: (group: UdfGroup) => void;
}

/** Longer lists open on a page of their own. */
const MOST = 5;

/**
 * Defined outside the component, so its identity stays the same between renders.
 */
const input = () => ({ multiline: true });

const styles = StyleSheet.create({ texts: { gap: space.s } });

/** A group of the company's custom fields. */
export const GroupSection = memo(({ group, fields, onEntered, onOpen }: GroupSectionProps) => {
  const isText = group.type === UDF_INPUT;
  // Five options are still listed in place, and a sixth turns the section into a row. Text groups
  // are excluded because their inputs are filled in here, however many there are. A group without
  // options counts as having none.
  const isLong = !isText && (group.options ?? []).length > MOST;
  // A text group passes `undefined`, so the section shows no hint of its own. Other groups pass
  // true or false and get a hint in both cases.
  return (
    <Section title={group.name} isRequired={isText ? undefined : isOn(group.required)}>
      {isLong ? (
        <PickerRow text={groupSummary(group, fields)} onPress={() => onOpen(group)} />
      ) : (
        <View style={isText && styles.texts}>
          <GroupOptions keepsGroup group={group} fields={fields} onEntered={onEntered} input={input} />
        </View>
      )}
    </Section>
  );
});
