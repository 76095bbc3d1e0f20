import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { RequiredHint } from '@/widgets/udf/RequiredHint';

interface SectionProps {
  title: string;
  /** What is chosen, beside the title. */
  value?: string;
  /** Told below, when it is known. */
  isRequired?: boolean;
  /** What is in it reaches from side to side. */
  isWide?: boolean;
  children: ReactNode;
}

/** One of the details of a document. */
export const Section = ({ title, value, isRequired, isWide = false, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.head}>
      <PlainText role="heading" style={styles.title}>
        {title}
      </PlainText>
      <PlainText style={styles.value}>{value}</PlainText>
    </View>
    <View style={!isWide && styles.content}>{children}</View>
    {isRequired !== undefined && (
      <View style={styles.hint}>
        <RequiredHint isRequired={isRequired} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  section: { gap: space.s, paddingVertical: space.m, backgroundColor: shade.paper },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: space.m, paddingHorizontal: space.m },
  content: { paddingHorizontal: space.m, gap: space.s },
  title: { ...type.body, flex: 1, fontWeight: '600', color: shade.ink },
  value: { ...type.body, color: shade.accent },
  hint: { paddingHorizontal: space.m },
});
