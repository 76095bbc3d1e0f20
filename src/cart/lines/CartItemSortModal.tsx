/*
 * Lets the user rearrange a document's lines by dragging and stores the order only on save. While
 * the modal is open, the new order exists only in its own state, so closing it discards the order.
 * Saving passes the line ids to `arrange` in the order shown.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { tell } from '@/foundation/messages';
import { DragList } from '@/widgets/drag/DragList';
import { Icon } from '@/widgets/Icon';
import { BarButton } from '@/widgets/ModalTopBar';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { cartText } from '../cartTexts';

interface CartItemSortModalProps {
  open: boolean;
  /** In display order. */
  itemList: readonly CartListObj[];
  document: Pick<WorkingDocument, 'arrange'>;
  /** `saved`: whether a new order was saved. */
  onDismiss: (saved: boolean) => void;
}

/**
 * `DragList` is given this one height for all rows, so a row has to fit whatever its text. `Line`
 * therefore cuts the code to one line and the name to two; at a line height of 20, the name takes
 * up to 40 of the 76.
 */
const ROW_HEIGHT = 76;

const Line = ({ line, index, isHeld }: { line: CartListObj; index: number; isHeld: boolean }) => {
  // White text for the accent background of a held row. It comes last in the style lists below, so
  // it overrides their normal colours.
  const colour = isHeld && styles.onHeld;
  // Shading follows the position, not the line: index 1, the second row, is shaded whichever line
  // is there. The held style comes after it and wins while the row is dragged.
  return (
    <View style={[styles.row, index % 2 === 1 && styles.odd, isHeld && styles.held]}>
      <PlainText style={[styles.place, colour]}>{index + 1}</PlainText>
      <View style={styles.texts}>
        <PlainText numberOfLines={1} style={[styles.code, colour]}>
          {line.product_code}
        </PlainText>
        <PlainText numberOfLines={2} style={[styles.name, colour]}>
          {line.product_name}
        </PlainText>
      </View>
      <Icon name="drag-indicator" size={24} color={isHeld ? 'white' : shade.line} />
    </View>
  );
};

/** Lets the user drag the lines of a document into another order. Must be mounted anew each time it opens. */
export const CartItemSortModal = ({ open, itemList, document, onDismiss }: CartItemSortModalProps) => {
  const texts = useTexts();
  // Reads `itemList` only on mount. Later changes to the prop don't reach this state, so a modal
  // that stayed mounted would show an old order.
  const [lines, setLines] = useState(itemList);
  const save = () => {
    // Dismisses only if the order was stored. On failure the modal stays open with the arranged
    // lines, so the user can try again without repeating the drags.
    if (document.arrange(lines.map((line) => line.cart_id))) onDismiss(true);
    else tell(texts.order_save_fail, 'danger');
  };
  // Closing reports `false`, so the caller can tell a discarded order from a saved one.
  return (
    <ScreenModal
      open={open}
      ignoresBack
      title={cartText('line_order')}
      onClose={() => onDismiss(false)}
      actions={<BarButton text={texts.save.toUpperCase()} onPress={save} />}
    >
      <DragList
        rows={lines}
        keyOf={(line) => String(line.cart_id)}
        rowHeight={ROW_HEIGHT}
        renderRow={(line, index, isHeld) => <Line line={line} index={index} isHeld={isHeld} />}
        onOrder={setLines}
      />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.m,
    backgroundColor: shade.paper,
  },
  odd: { backgroundColor: shade.ground },
  held: { backgroundColor: shade.accent },
  place: { ...type.body, minWidth: 32, textAlign: 'right', color: shade.quiet },
  texts: { flex: 1 },
  code: { ...type.small, fontWeight: '600', color: shade.quiet },
  name: { ...type.body, lineHeight: 20, color: shade.ink },
  onHeld: { color: 'white' },
});
