/*
 * Shows all options of one custom group in a searchable list under a summary of the current
 * selection. Choosing a row builds an entry from the option and its group and hands it to
 * `onEvent`. The list stores nothing itself: marks and summary are derived from `preset`, so they
 * change only when the parent passes updated entries.
 */
import { StyleSheet, View } from 'react-native';
import { enteredAt, type UdfFields, type UdfGroup, type UdfOption } from '@/documents/fields/udf';
import { UDF_CHECK } from '@/foundation/constants/values';
import type { IconName } from '@/foundation/iconNames';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { cutName } from '@/widgets/picker/cutName';
import { ABOVE_BACK, PickerFrame } from '@/widgets/picker/PickerFrame';
import { SearchableList } from '@/widgets/SearchableList';
import { shade, space, type } from '@/widgets/theme';
import { enteredOption } from '@/widgets/udf/optionProps';
import { groupSummary } from './groupSummary';

interface UdfOptionListProps {
  /**
   * The whole group, despite the name; its single options are in `options`.
   */
  option: UdfGroup;
  /** The values entered so far, of all groups. */
  preset?: readonly UdfFields[];
  /**
   * Called on each press, also for a row that is already chosen, so the receiver decides what a
   * repeated choice means.
   */
  onEvent: (entered: UdfFields) => void;
  onDismiss: () => void;
}

interface PlacedOption {
  readonly item: UdfOption;
  /**
   * The place in the group's full list, taken before the search narrows the rows. Entries are
   * looked up by this place, so the position among the search results would mark or enter the
   * wrong option.
   */
  readonly index: number;
}

/** Separated by a line break, so that no search word matches across code and name. */
const searchText = ({ item }: PlacedOption): string => `${item.name}\n${item.value}`;

/** All options of a group, with a search. The parent closes it. */
export const UdfOptionList = ({ option: group, preset = [], onEvent, onDismiss }: UdfOptionListProps) => {
  const isCheck = group.type === UDF_CHECK;
  const iconOf = (isChosen: boolean): IconName | undefined => {
    // Only groups of the check type get box icons. In others, a chosen row is marked by `selected`
    // alone.
    if (!isCheck) return undefined;
    return isChosen ? 'check-box' : 'check-box-outline-blank';
  };
  // The entry carries the group's code and name as its parent, besides the option and its place.
  // An option without a name is entered with an empty text.
  const choose = ({ item, index }: PlacedOption) =>
    onEvent(
      enteredOption(
        { parentCode: group.code, parentName: group.name, item, index, rest: group },
        group.type,
        item.name ?? '',
        group.required,
      ),
    );
  // A group without options gives an empty list. Rows are keyed by their place, so two options
  // with the same name stay distinct.
  return (
    <PickerFrame onDismiss={onDismiss} backColour={shade.accent}>
      <SearchableList
        autoFocus
        rows={group.options?.map((item, index) => ({ item, index })) ?? []}
        keyOf={({ index }) => String(index)}
        textOf={searchText}
        header={
          <View style={styles.summary}>
            <PlainText style={styles.text}>{cutName(groupSummary(group, preset))}</PlainText>
          </View>
        }
        renderRow={(placed) => {
          // Looks through the entries of all groups for one that belongs to this group and this
          // place.
          const isChosen = enteredAt(preset, group, placed.index) !== undefined;
          return (
            <ListRow
              title={placed.item.name ?? ''}
              start={iconOf(isChosen)}
              selected={isChosen}
              onPress={() => choose(placed)}
            />
          );
        }}
        contentContainerStyle={styles.aboveBack}
      />
    </PickerFrame>
  );
};

const styles = StyleSheet.create({
  summary: { backgroundColor: shade.accent, paddingHorizontal: space.m, paddingVertical: space.s },
  text: { ...type.body, fontWeight: '600', color: 'white' },
  aboveBack: { paddingBottom: ABOVE_BACK },
});
