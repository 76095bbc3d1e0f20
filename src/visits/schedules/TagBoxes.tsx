/*
 * Shows a job's tags as one dashed box per type and opens an editor for the type that was tapped.
 * The tapped type is the sole state: while it is set, CheckinSchedTags is mounted with that type's
 * tags as its preset and the whole set beside them. On dismissal the editor hands over a change
 * count, which decides whether the parent hears of it. The chip row and the palettes are exported
 * because the job card draws its tags with them too.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/widgets/Chip';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { CheckinSchedTags } from './CheckinSchedTags';
import type { Tags } from './jobTags';

interface TagBoxesProps {
  /**
   * The order of the entries decides the colours: with four of them, the fifth type has place 4,
   * and 4 % 4 = 0 gives it the first colour again.
   */
  tags: Tags;
  schedId: number | string;
  /** Chip colours, one for each type. */
  colours: readonly string[];
  /** Called when the office accepted a change. */
  onChanged: () => void;
}

/** The tags of a job by type. A tap edits the tags of that type. */
export const TagBoxes = ({ tags, schedId, colours, onChanged }: TagBoxesProps) => {
  const [edited, setEdited] = useState<string>();
  return (
    <>
      {Object.entries(tags).map(([kind, list], place) => (
        <Touch key={kind} onPress={() => setEdited(kind)} style={styles.box}>
          <View style={styles.head}>
            <PlainText style={styles.kind}>{kind.toUpperCase()}</PlainText>
            <Icon name="edit" size={16} color={shade.accent} />
          </View>
          {list.length > 0 && <TagChipRow tags={list} colour={colours[place % colours.length]} />}
        </Touch>
      ))}
      {edited !== undefined && (
        <CheckinSchedTags
          presetType={edited}
          preset={tags[edited]}
          others={tags}
          schedId={schedId}
          onDismiss={(changeCount) => {
            // Unmounts the editor, so the next tap starts a new one from the current tags.
            setEdited(undefined);
            // With a count of 0 the parent isn't called and keeps its screen.
            if (changeCount > 0) onChanged();
          }}
        />
      )}
    </>
  );
};

/**
 * The tag itself is the React key, so a list must not hold the same tag twice.
 */
export const TagChipRow = ({ tags, colour }: { tags: readonly string[]; colour?: string }) => (
  <View style={styles.chips}>
    {tags.map((tag) => (
      <Chip key={tag} text={tag} backgroundColor={colour} textStyle={styles.tag} />
    ))}
  </View>
);

/** Dark enough for white text. */
export const TAG_COLOURS = {
  red: ['#b3261e', '#c2185b', '#a83232', '#bf360c'],
  blue: ['#1257b8', '#00639b', '#3f51b5', '#0b6e8a'],
} as const;

const styles = StyleSheet.create({
  box: {
    minHeight: TOUCH,
    justifyContent: 'center',
    gap: space.s,
    padding: space.s,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: shade.quiet,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  kind: { ...type.small, fontWeight: '600', color: shade.quiet },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  tag: { color: 'white', fontSize: 14 },
});
