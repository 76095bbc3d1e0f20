import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { shade, space } from '@/widgets/theme';
import { projectInfoStyles } from './ProjectInfoList';

interface GoodsRowProps {
  code: string;
  /** The location of the goods, shown before the figure. */
  place?: string;
  figure?: string | number | null;
  description?: string | null;
  /** White text, for the coloured bar of the current selection. */
  isChosen?: boolean;
  children?: ReactNode;
}

/** A row for a batch, serial number or invoice, with its quantity. */
export const GoodsRow = ({ code, place = '', figure, description, isChosen, children }: GoodsRowProps) => (
  <>
    <View style={styles.line}>
      <PlainText style={[projectInfoStyles.main, styles.code, isChosen && styles.white]}>{code}</PlainText>
      <PlainText style={[projectInfoStyles.main, isChosen && styles.white]}>
        {place} <PlainText style={styles.figure}>{figure}</PlainText>
      </PlainText>
    </View>
    {description ? (
      <PlainText style={[projectInfoStyles.sub, isChosen && styles.white]}>{description}</PlainText>
    ) : null}
    {children}
  </>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: space.s },
  code: { color: shade.accent, flexShrink: 1 },
  figure: { fontSize: 17, fontWeight: 'bold' },
  white: { color: 'white' },
});
