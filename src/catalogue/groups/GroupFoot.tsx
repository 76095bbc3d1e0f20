/*
 * Draws the bar with the group's quantity, its total and two buttons. It holds no state and adds
 * nothing up: the figures come in as props, and the buttons only report the press to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { Button } from '@/widgets/Button';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface GroupFootProps {
  quantity: number;
  /**
   * The total as a number; it becomes text only when it is drawn.
   */
  price: number;
  /** True when editing an existing line of the document. */
  isEditing: boolean;
  onClear: () => void;
  onWrite: () => void;
}

/** The total of the group, with buttons to clear it or add it to the document. */
export const GroupFoot = ({ quantity, price, isEditing, onClear, onWrite }: GroupFootProps) => {
  const texts = useTexts();
  return (
    <ScreenFooter style={styles.foot}>
      <View style={styles.totals}>
        <PlainText style={styles.quantity}>{`${texts.qty_short} ${quantity}`}</PlainText>
        <PlainText role="status" numberOfLines={1} adjustsFontSizeToFit style={styles.total}>
          {withoutSign(price)}
        </PlainText>
      </View>
      <Button kind="danger" text={texts.clear} onPress={onClear} />
      <Button text={isEditing ? texts.update_caps : texts.add_caps} onPress={onWrite} />
    </ScreenFooter>
  );
};

/**
 * The totals take the width that the buttons leave. A total too long for it stays on one line and
 * is drawn smaller, so it does not wrap or push the buttons away.
 */
const styles = StyleSheet.create({
  quantity: { ...type.small, color: shade.quiet },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    backgroundColor: shade.paper,
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
  totals: { flex: 1 },
  total: { ...type.heading, color: shade.ink },
});
