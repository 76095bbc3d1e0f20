/*
 * Shows a dialog as a centred card and decides the order, emphasis and arrangement of its buttons.
 * These choices depend on the number of buttons, their roles and whether the window is low.
 * Sorting changes only what is seen: each button keeps its index in `dialog.buttons` and reports
 * that to `onPress`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import type { Dialog, DialogLook } from '@/platform/dialogs';
import { CARD } from '../column';
import { Icon } from '../Icon';
import { ScalingText } from '../ScalingText';
import { corner, shade, space, type } from '../theme';
import { useIsLow } from '../useIsLow';
import { DialogButton } from './DialogButton';
import { MESSAGE_ID, TITLE_ID } from './dialogIds';

const signs: Partial<Record<DialogLook, { icon: IconName<'material-community'>; colour: string }>> = {
  danger: { icon: 'alert-circle', colour: shade.danger },
  warning: { icon: 'alert', colour: shade.warning },
};

export interface DialogBodyProps {
  dialog: Dialog;
  /**
   * Takes the button's index in `dialog.buttons`, not its place on the screen.
   */
  onPress: (button: number) => void;
}

/** A message or question with its buttons. */
export const DialogCard = ({ dialog, onPress }: DialogBodyProps) => {
  const { look, title, message, buttons } = dialog;
  // Undefined for looks without an entry in `signs`; the message then stands without an icon.
  const sign = signs[look];
  const isLow = useIsLow();
  const isPair = buttons.length === 2;
  // In a low window, longer lists share rows too, which saves height.
  const sideBySide = isPair || isLow;
  // The main button of two is on the right, where the thumb reaches it. In longer lists, cancelling comes last.
  const first = isPair ? -1 : 1;
  // `map` makes a new array, so sorting leaves the dialog's own list alone. For OK, Cancel the
  // factor -1 turns the comparison 0 - 1 into 1, which puts Cancel on the left. For Cancel, A, B
  // the factor 1 gives A, B, Cancel; the sort is stable, so A stays before B.
  const ordered = buttons
    .map((button, index) => ({ ...button, index }))
    .sort((one, other) => first * (Number(one.role === 'cancel') - Number(other.role === 'cancel')));
  // A button is highlighted if it's the only one or the only one that doesn't cancel. With two
  // actions and a cancel button, none stands out.
  const actions = buttons.filter(({ role }) => role !== 'cancel').length;
  return (
    <View style={styles.place} pointerEvents="box-none">
      <View style={[styles.card, isLow && styles.low]}>
        {title !== '' && (
          <ScalingText id={TITLE_ID} role="heading" style={styles.title}>
            {title}
          </ScalingText>
        )}
        <View style={styles.said}>
          {sign && <Icon family="material-community" name={sign.icon} size={28} color={sign.colour} />}
          <ScrollView style={styles.scroll}>
            <ScalingText id={MESSAGE_ID} style={styles.message}>
              {message.trim()}
            </ScalingText>
          </ScrollView>
        </View>
        <View style={[styles.buttons, sideBySide && styles.row]}>
          {ordered.map(({ index, ...button }) => (
            <DialogButton
              key={index}
              text={button.text}
              main={buttons.length === 1 || (actions === 1 && button.role !== 'cancel')}
              isDestructive={button.role === 'destructive'}
              takesFocus={buttons.length === 1}
              fills={sideBySide}
              onPress={() => onPress(index)}
            />
          ))}
        </View>
      </View>
    </View>
  );
};

/**
 * Only the message may shrink when the card reaches 90% of the available height, so a long text
 * scrolls while the title and buttons stay visible.
 */
const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.l },
  card: {
    width: '100%',
    maxWidth: 400,
    maxHeight: '90%',
    padding: space.l,
    borderRadius: corner.l,
    backgroundColor: shade.paper,
  },
  low: { maxWidth: CARD, paddingVertical: space.m },
  title: { ...type.title, marginBottom: space.s, color: shade.ink },
  said: { flexShrink: 1, flexDirection: 'row', gap: space.m },
  scroll: { flexGrow: 0, flexShrink: 1 },
  message: { ...type.body, paddingVertical: 3, color: shade.ink },
  buttons: { marginTop: space.l, gap: space.s },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
});
