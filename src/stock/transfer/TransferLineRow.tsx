import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import type { TransferLine } from './transferData';

interface TransferLineRowProps {
  line: TransferLine;
  onPress: (line: TransferLine) => void;
}

export const TransferLineRow = memo(({ line, onPress }: TransferLineRowProps) => (
  <Touch onPress={() => onPress(line)} style={styles.row}>
    <View style={styles.texts}>
      <PlainText style={styles.code}>{line.product_code}</PlainText>
      <PlainText numberOfLines={2} style={styles.name}>
        {line.product_name}
      </PlainText>
      {[line.serial_no, line.note].map(
        (text, place) =>
          text && (
            <PlainText key={place === 0 ? 'serial' : 'note'} style={styles.remark}>
              {text}
            </PlainText>
          ),
      )}
    </View>
    <PlainText style={styles.quantity}>{`${line.quantity} ${line.unit_uom ?? ''}`}</PlainText>
    <Icon name="chevron-right" size={24} color={shade.quiet} />
  </Touch>
));

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  texts: { flex: 1, gap: 2 },
  code: { ...type.small, color: shade.accent },
  name: { ...type.body, color: shade.ink },
  remark: { ...type.small, color: shade.quiet },
  quantity: { ...type.body, fontWeight: '700', color: shade.ink },
});
