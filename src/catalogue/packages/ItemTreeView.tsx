import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { HighlightedText } from '@/products/search/HighlightedText';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import type { Choice } from './packageChoices';

interface ItemTreeViewProps {
  data: Choice;
  /** Search words to highlight in the title. */
  keywords: readonly string[];
  onClick: (data: Choice) => void;
}

/** A package or group with its members, selected as a whole. */
export const ItemTreeView = memo(({ data, keywords, onClick }: ItemTreeViewProps) => (
  <Touch onPress={() => onClick(data)} style={styles.entry}>
    <HighlightedText text={`${data.code} | ${data.name}`} words={keywords} style={styles.title} />
    <View>
      {data.members.map((member, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a package may hold the same product twice
        <PlainText key={place} style={styles.member}>
          {member}
        </PlainText>
      ))}
    </View>
  </Touch>
));

const styles = StyleSheet.create({
  entry: {
    minHeight: TOUCH,
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingVertical: space.s + space.xs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  title: { ...type.body, fontWeight: '600', color: shade.ink },
  member: { ...type.small, color: shade.quiet },
});
