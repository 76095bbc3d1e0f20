/*
 * Lets the user enter a cheque's number, day, bank and photo, starting from the cheque that the
 * calling screen passes, if any. The fields are local copies, and nothing goes back until `save`
 * hands them to `onChequeSaved`. The photo takes another path: it is read from and kept in the
 * company database under the payment number, and isn't part of the cheque that is returned. Saving
 * therefore stores the photo first, then reports the cheque, then leaves.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { readDate } from '@/foundation/helper/readDate';
import { tell } from '@/foundation/messages';
import { flags, listOf } from '@/foundation/state/flags';
import { useAskToDrop } from '@/navigation/useAskToDrop';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { device } from '@/platform/device';
import { companyDB } from '@/storage/files/companyDB';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { Button } from '@/widgets/Button';
import { CameraModal } from '@/widgets/camera/CameraModal';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { TextField } from '@/widgets/TextField';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { BankList } from './BankList';
import { ChequeCalendarModal } from './ChequeCalendarModal';
import { chequeDay, chequeNumber } from './chequeFields';
import { chequePhoto, keepChequePhoto } from './chequePhoto';
import type { Cheque } from './enteredPayment';
import { paymentText } from './paymentTexts';

/**
 * Adds this screen's parameters to the shared navigation type, from which
 * `useScreen<'PaymentMethod'>` knows the names and types that `getParam` accepts.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    PaymentMethod: {
      cheque?: Cheque;
      /** The payment number, under which its photo is stored. */
      bind_id: string;
      onChequeSaved: (cheque: Cheque) => void;
    };
  }
}

const FIRST_DAY = new Date(Date.UTC(2019, 0, 1));
/**
 * Passed to the camera as its picture quality, with a lower value on iOS.
 */
const QUALITY = device.os === 'ios' ? 0.1 : 0.5;
/**
 * Returned as the bank's name when none was chosen, so the cheque doesn't carry an empty one.
 */
const NO_BANK = '-';

/** The details of a cheque or transfer. */
export const PaymentMethod = () => {
  const texts = useTexts();
  const { getParam, goBack } = useScreen<'PaymentMethod'>();
  const bindId = getParam('bind_id', '');
  const given = getParam('cheque');
  // `sort` works in place, so the list is copied first to leave the flag's own list in its order.
  // The function form of `useState` does this once, not at each render.
  const [banks] = useState(() => [...listOf(flags.app_bank)].sort());
  const [number, setNumber] = useState(given?.cheque_no ?? '');
  // With `||` an empty date is replaced by the default too, whereas `??` would keep it.
  const [day, setDay] = useState(given?.chosenDate || getFormattedDate());
  const [bank, setBank] = useState(given?.chosenBank ?? '');
  // Read once and never set again, so it stays the photo to compare with: `photo !== stored` means
  // that there is a new one to keep.
  const [stored] = useState(() => chequePhoto(companyDB(), bindId));
  const [photo, setPhoto] = useState(stored);
  // One value for all three windows, so opening one can't leave another open.
  const [open, setOpen] = useState<'day' | 'banks' | 'camera'>();
  useHeader({ title: texts.cheque_payment });
  // Gets the values whose change counts as unsaved work. The photo is given as a comparison, so
  // its long text needn't be held here.
  const allowLeaving = useAskToDrop([number, day, bank, photo !== stored]);

  // Sets the day to the same default that a new cheque starts with. The photo isn't touched.
  const clear = () => {
    setNumber('');
    setDay(getFormattedDate());
    setBank('');
  };

  const save = async () => {
    // An unchanged photo isn't written again. If a new one can't be kept, this returns before
    // anything is reported, so the screen stays open with all entries and saving can be tried
    // again.
    if (photo !== stored && !(await keepChequePhoto(companyDB(), bindId, photo))) {
      return tell(paymentText('photo_not_saved'), 'danger');
    }
    getParam('onChequeSaved')?.({ cheque_no: number, chosenDate: day, chosenBank: bank || NO_BANK });
    // Has to come before `goBack`, or the question about dropping changes would be asked for a
    // cheque that has just been saved.
    allowLeaving();
    goBack();
  };

  return (
    <AboveKeyboard>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.screen}>
        <View style={styles.form}>
          <TextField
            label={texts.cheque_no}
            placeholder="---- --- ---"
            autoCorrect={false}
            maxLength={30}
            keyboardType={device.os === 'ios' ? 'numbers-and-punctuation' : 'default'}
            value={number}
            onChangeText={(typed) => setNumber(chequeNumber(typed))}
          />
          <View>
            <PlainText style={styles.label}>{texts.cheque_date}</PlainText>
            <ListRow start="event" title={chequeDay(day)} onPress={() => setOpen('day')} />
          </View>
          <View>
            <PlainText style={styles.label}>{texts.recevied_in}</PlainText>
            <ListRow
              start="account-balance"
              title={bank || texts.select_bank}
              onPress={() => setOpen('banks')}
            />
          </View>
          <View style={styles.photo}>
            <PlainText style={styles.label}>{texts.upload_cheque}</PlainText>
            <Button
              kind="secondary"
              icon="photo-camera"
              text={texts.capture_photo}
              onPress={() => setOpen('camera')}
            />
            {photo !== '' && (
              <Image
                aria-label={paymentText('preview')}
                source={{ uri: photo }}
                resizeMode="contain"
                style={styles.preview}
              />
            )}
          </View>
        </View>
      </ScrollView>
      <View style={styles.buttons}>
        <Button kind="danger" text={texts.clear} onPress={clear} style={styles.button} />
        <Button text={texts.save} onPress={save} style={styles.button} />
      </View>
      {open === 'day' && (
        <ChequeCalendarModal
          title={texts.cheque_date}
          date={readDate(day, 'local')}
          minDate={FIRST_DAY}
          onClose={(chosen) => {
            // Closes in either case; a calendar closed without a choice keeps the earlier day. The
            // state holds date text, so the chosen date is formatted here and read back by
            // `readDate` when the calendar opens again.
            setOpen(undefined);
            if (chosen) setDay(getFormattedDate(chosen));
          }}
        />
      )}
      <CameraModal
        open={open === 'camera'}
        quality={QUALITY}
        onClose={() => setOpen(undefined)}
        onPicture={({ base64 }) => setPhoto(`data:image/jpeg;base64,${base64}`)}
      />
      <BankList
        open={open === 'banks'}
        banks={banks}
        chosen={bank}
        onClose={() => setOpen(undefined)}
        onChoose={(chosen) => {
          // A choice has to close the list itself, as `onClose` is a separate path that leaves the
          // bank unchanged.
          setBank(chosen);
          setOpen(undefined);
        }}
      />
    </AboveKeyboard>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  form: { padding: space.m, gap: space.m },
  label: { ...type.small, fontWeight: '600', color: shade.quiet },
  photo: { gap: space.s },
  preview: { height: 195, borderRadius: corner.m, backgroundColor: shade.ground },
  buttons: { flexDirection: 'row', gap: space.s, padding: space.m, backgroundColor: shade.paper },
  button: { flex: 1 },
});
