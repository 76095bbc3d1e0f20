import { ScrollView, StyleSheet, View } from 'react-native';
import { COLOR_BLUE, COLOR_GREEN, COLOR_WARNING } from '@/foundation/constants/colours';
import type { Dialog, DialogLook } from '@/platform/dialogs';
import { Icon } from '../Icon';
import { ScalingText } from '../ScalingText';
import { corner, shade, space, type } from '../theme';
import { DialogButton } from './DialogButton';
import { MESSAGE_ID, TITLE_ID } from './dialogIds';

const signs: Partial<Record<DialogLook, { icon: string; colour: string }>> = {
  danger: { icon: 'alert-circle', colour: shade.danger },
  warning: { icon: 'alert', colour: COLOR_WARNING },
  success: { icon: 'check-circle', colour: COLOR_GREEN },
  info: { icon: 'information', colour: COLOR_BLUE },
};

export interface DialogBodyProps {
  dialog: Dialog;
  onPress: (button: number) => void;
}

/** A message or question with its buttons. */
export const DialogCard = ({ dialog, onPress }: DialogBodyProps) => {
  const { look, title, message, buttons } = dialog;
  const sign = signs[look];
  const centred = look !== 'alert' && styles.centred;
  const sideBySide = buttons.length === 2;
  // The thumb of the right hand finds the main one on the right.
  const numbered = buttons.map((button, index) => ({ ...button, index }));
  const ordered = sideBySide
    ? [...numbered].sort((one, other) => Number(other.role === 'cancel') - Number(one.role === 'cancel'))
    : numbered;
  const actions = buttons.filter(({ role }) => role !== 'cancel').length;
  return (
    <View style={styles.place} pointerEvents="box-none">
      <View style={styles.card}>
        {sign && (
          <Icon
            family="material-community"
            name={sign.icon}
            size={48}
            color={sign.colour}
            style={styles.sign}
          />
        )}
        {title !== '' && (
          <ScalingText id={TITLE_ID} role="heading" style={styles.title}>
            {title}
          </ScalingText>
        )}
        <ScrollView style={styles.scroll}>
          <ScalingText id={MESSAGE_ID} style={[styles.message, centred]}>
            {message.trim()}
          </ScalingText>
        </ScrollView>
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
  sign: { alignSelf: 'center', marginBottom: space.s },
  title: { ...type.title, marginBottom: space.s, color: shade.ink },
  scroll: { flexGrow: 0 },
  message: { ...type.body, color: shade.ink },
  centred: { textAlign: 'center' },
  buttons: { marginTop: space.l, gap: space.s },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
});
