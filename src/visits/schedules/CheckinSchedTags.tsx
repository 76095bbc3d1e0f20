/*
 * Lets the user edit one type of tag on a job in a full-screen dialog. `useSchedTags` holds the
 * current and offered tags and carries out each change, while this component keeps only the search
 * text and whether a new tag is being typed. The search narrows both lists at once, and closing
 * the dialog reports how many changes were accepted.
 */
import { useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { flags, isOn } from '@/foundation/state/flags';
import { Chip } from '@/widgets/Chip';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { QuickInputModal } from '@/widgets/input/QuickInputModal';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { type Tags, tagsWith } from './jobTags';
import { jobText } from './jobTexts';
import { useSchedTags } from './useSchedTags';

interface CheckinSchedTagsProps {
  /** The tag type being edited. */
  presetType?: string;
  /** The job's tags of this type. */
  preset?: readonly string[];
  /** All tags of the job. */
  others?: Tags;
  schedId?: number | string;
  /** Receives the number of changes that the office accepted. */
  onDismiss?: (changeCount: number) => void;
}

/**
 * Serves both lists, which differ only in icon, colours and what a press does.
 */
interface TagChipsProps {
  tags: readonly string[];
  icon: IconName;
  /**
   * Must not be empty, since the colour is found by the remainder of the index divided by its
   * length.
   */
  colours: readonly string[];
  onPress: (tag: string) => void;
}

/**
 * The colours repeat after the last one: with four of them, the tag at index 4 gets the first
 * colour again. Since the index counts the tags shown, a tag may change colour while the user
 * searches.
 */
const CURRENT = ['#17603a', '#1c6b48', '#0f5132', '#235f3f'];
const OFFERED = ['#1257b8', '#1766c4', '#0f4a9e', '#1d5fb0'];

/**
 * Receives tags that are already filtered, so the text for no tags also appears when the search
 * matches none of them. The tag itself is the key, so a list may not contain the same tag twice.
 */
const TagChips = ({ tags, icon, colours, onPress }: TagChipsProps) => (
  <View style={styles.chips}>
    {tags.map((tag, index) => (
      <Chip
        key={tag}
        text={tag}
        textStyle={styles.tag}
        backgroundColor={colours[index % colours.length]}
        icon={() => <Icon name={icon} size={18} color={shade.ink} />}
        containerStyle={styles.chip}
        onPress={() => onPress(tag)}
      />
    ))}
    {tags.length === 0 && <PlainText style={styles.none}>{jobText('no_tags')}</PlainText>}
  </View>
);

/** Edits the tags of a job. Props are only read when it opens. */
export const CheckinSchedTags = ({
  presetType = '',
  preset = [],
  others = {},
  schedId,
  onDismiss,
}: CheckinSchedTagsProps) => {
  // The props serve as starting values, so a parent that wants to show another job or type has to
  // mount the dialog anew.
  const tags = useSchedTags({ type: presetType, preset, others, schedId });
  // Only affects what is displayed; a tag hidden by the search still belongs to the job.
  const [sought, setSought] = useState('');
  const [isTyping, setTyping] = useState(false);
  // The count is asked for at the moment of closing, so it covers the changes accepted up to then.
  return (
    <ScreenModal open title={presetType.toUpperCase()} onClose={() => onDismiss?.(tags.changeCount())}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <SearchInput autoFocus={false} onChangeText={setSought} onClearText={() => setSought('')} />
        <PlainText style={styles.title}>{jobText('current')}</PlainText>
        <TagChips
          tags={tagsWith(tags.current, sought)}
          icon="close"
          colours={CURRENT}
          onPress={tags.remove}
        />
        <View style={styles.head}>
          <PlainText style={styles.title}>{jobText('others')}</PlainText>
          {isOn(flags.app_checkin_addtag) &&
            (tags.isBusy ? (
              <ActivityIndicator size="small" color={shade.accent} style={styles.add} />
            ) : (
              <IconButton
                name="add-circle"
                aria-label={jobText('add_tag', { type: presetType.toUpperCase() })}
                size={32}
                width={TOUCH}
                color={shade.accent}
                onClick={() => setTyping(true)}
              />
            ))}
        </View>
        <TagChips tags={tagsWith(tags.offered, sought)} icon="add" colours={OFFERED} onPress={tags.add} />
      </ScrollView>
      {isTyping && (
        <QuickInputModal
          open
          placeholder={jobText('add_tag', { type: presetType.toUpperCase() })}
          onDismiss={() => setTyping(false)}
          onSubmit={(text) => {
            // Closes the input before the tag is created. While the hook is busy, a spinner takes
            // the place of the add button, so no second tag can be started from there.
            setTyping(false);
            void tags.create(text);
          }}
        />
      )}
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  content: { padding: space.m },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: space.l },
  title: { ...type.title, minHeight: TOUCH, paddingTop: space.s + space.xs, color: shade.ink },
  add: { width: TOUCH, height: TOUCH },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s + space.xs },
  chip: { height: 36, borderRadius: 18 },
  tag: { color: 'white' },
  none: { ...type.body, color: shade.quiet },
});
