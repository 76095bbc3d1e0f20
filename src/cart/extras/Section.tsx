/*
 * Gives the detail sections their common frame: a title with an optional value, the content, and
 * an optional hint on whether an entry is required. It keeps no open state. Callers that pass
 * `onToggle` hold that state themselves and pass falsy children while collapsed.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { RequiredHint } from '@/widgets/udf/RequiredHint';

interface SectionProps {
  title: string;
  /** The current choice, shown beside the title. */
  value?: string;
  /** Shows below the title whether the section is required; `undefined` shows nothing. */
  isRequired?: boolean;
  /** Makes the header a button that expands and collapses the section. */
  onToggle?: () => void;
  /** Empty while collapsed. */
  children: ReactNode;
}

export const Section = ({ title, value, isRequired, onToggle, children }: SectionProps) => {
  // Derived from the children, so a caller's `isOpen && <X />` controls the content, the arrow and
  // `aria-expanded` together, and they can't disagree.
  const isOpen = Boolean(children);
  // Shared by both kinds of header, so a section looks the same whether or not it can be toggled.
  const head = (
    <>
      <PlainText role="heading" style={styles.title}>
        {title}
      </PlainText>
      <PlainText style={styles.value}>{value}</PlainText>
    </>
  );
  // The hint stands outside the content, so it stays visible while the section is collapsed. In
  // the button's label, `join` turns a missing value into an empty text, not into the word
  // "undefined".
  return (
    <View style={styles.section}>
      {onToggle ? (
        <Touch
          aria-label={[title, value].join(' ')}
          aria-expanded={isOpen}
          onPress={onToggle}
          hitSlop={HEAD_AREA}
          style={styles.head}
        >
          {head}
          <Icon name={isOpen ? 'expand-less' : 'expand-more'} size={24} color={shade.quiet} />
        </Touch>
      ) : (
        <View style={styles.head}>{head}</View>
      )}
      {isOpen && <View style={styles.content}>{children}</View>}
      {isRequired !== undefined && (
        <View style={styles.hint}>
          <RequiredHint isRequired={isRequired} />
        </View>
      )}
    </View>
  );
};

/**
 * Enlarges the header's touch area by 12 above and below without changing the layout.
 */
const HEAD_AREA = { top: 12, bottom: 12 };

const styles = StyleSheet.create({
  section: { gap: space.s, paddingVertical: space.m, backgroundColor: shade.paper },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.m },
  content: { paddingHorizontal: space.m, gap: space.s },
  title: { ...type.body, flex: 1, fontWeight: '600', color: shade.ink },
  value: { ...type.body, color: shade.accent },
  hint: { paddingHorizontal: space.m },
});
