/*
 * Lets code outside React show a notice and wait until it is closed. `show` puts the notice into a
 * slot that `NotificationHost` reads, and each way of closing it ends in the same `close`
 * function, which empties the slot, passes on the chosen action and resolves the promise. The
 * module holds one notice at a time, so a new one closes the one before it.
 */
import { StyleSheet, View } from 'react-native';
import { asText, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { Backdrop } from '@/widgets/Backdrop';
import { DialogCard } from '@/widgets/dialogs/DialogCard';
import { MESSAGE_ID, TITLE_ID } from '@/widgets/dialogs/dialogIds';
import { Cover } from '@/widgets/host/Cover';
import { hostSlot } from '@/widgets/host/hostSlot';
import { useTexts } from '@/widgets/useTexts';

interface OpenNotice {
  notice: ServerRecord;
  cancelable: string;
  close: (action?: string) => void;
}

const slot = hostSlot<OpenNotice>();
/**
 * Closes the current notice, and does nothing while none is shown.
 */
let dismiss = (): void => {};

/** Notifications from the back office, shown over any screen. */
export const NotificationView = {
  /**
   * Shows a notification in place of the current one. If `cancelable` is "0", only its own buttons close it.
   * Resolves when it closes.
   */
  show: (
    notice: ServerRecord,
    cancelable: string,
    onAction: (chosen: { action: string }) => void,
  ): Promise<void> =>
    new Promise((resolve) => {
      // Must run before the new notice is put into the slot, since closing empties it. The caller
      // of the earlier notice gets its promise resolved, without an action.
      dismiss();
      const close = (action?: string) => {
        dismiss = () => {};
        slot.put(undefined);
        // Runs after the slot is emptied, so an action may show another notice without losing it.
        if (action !== undefined) onAction({ action });
        resolve();
      };
      dismiss = close;
      slot.put({ notice, cancelable, close });
    }),
  // Reads the variable at each call. Passing `dismiss` itself would keep the empty function it
  // starts with.
  dismiss: (): void => dismiss(),
};

/** Mounted once, in the root view. */
export const NotificationHost = () => {
  const texts = useTexts();
  const shown = slot.useContent();
  if (!shown) return null;
  const { notice, close } = shown;
  const buttons = recordsOf(notice.buttons);
  // A notice without buttons can be closed even if `cancelable` is "0", or the user would be stuck
  // behind it.
  const canClose = shown.cancelable !== '0' || buttons.length === 0;
  const onOutside = () => canClose && close();
  // The added close button comes after the notice's own. With two of those its index is 2, where
  // `buttons` has no entry, so `close` gets no action.
  return (
    <Cover onBack={onOutside} aria-labelledby={TITLE_ID} aria-describedby={MESSAGE_ID}>
      <View style={styles.screen}>
        <Backdrop onPress={onOutside} />
        <DialogCard
          dialog={{
            id: 0,
            look: 'alert',
            title: asText(notice.title),
            message: asText(notice.message),
            closesOutside: canClose,
            buttons: [
              ...buttons.map((button) => ({ text: asText(button.text) })),
              ...(canClose ? [{ text: texts.close, role: 'cancel' as const }] : []),
            ],
          }}
          onPress={(index) => close(buttons[index] && asText(buttons[index].action))}
        />
      </View>
    </Cover>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
});
