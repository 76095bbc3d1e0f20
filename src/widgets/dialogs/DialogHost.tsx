import { useEffect, useState, useSyncExternalStore } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { answerDialog, currentDialog, type Dialog, watchDialogs } from '@/platform/dialogs';
import { Backdrop } from '../Backdrop';
import { Cover } from '../host/Cover';
import { ActionSheet } from './ActionSheet';
import { DialogCard } from './DialogCard';
import { MESSAGE_ID, TITLE_ID } from './dialogIds';

/**
 * Covers the screen briefly between two dialogs and after the last. Otherwise the second tap of a double tap
 * could answer the next question or press a button below.
 */
const PAUSE = 250;

const closeFromOutside = ({ id, buttons, closesOutside }: Dialog): void => {
  if (!closesOutside) return;
  answerDialog(
    id,
    buttons.findIndex(({ role }) => role === 'cancel'),
  );
};

/** Renders all dialogs of the app. Mounted once, by the root view. */
export const DialogHost = () => {
  const next = useSyncExternalStore(watchDialogs, currentDialog);
  const [drawn, setDrawn] = useState(next);
  const open = next === drawn ? next : undefined;

  useEffect(() => {
    if (next === drawn) return;
    const timer = setTimeout(() => setDrawn(next), drawn ? PAUSE : 0);
    return () => clearTimeout(timer);
  }, [next, drawn]);

  useEffect(() => {
    if (open) Keyboard.dismiss();
  }, [open]);

  if (!next && !drawn) return null;
  const Body = open?.look === 'sheet' ? ActionSheet : DialogCard;
  const onOutside = () => {
    if (open) closeFromOutside(open);
  };
  return (
    <Cover
      onBack={onOutside}
      aria-labelledby={open?.title === '' ? MESSAGE_ID : TITLE_ID}
      aria-describedby={MESSAGE_ID}
    >
      <View style={styles.screen}>
        <Backdrop onPress={onOutside} />
        {open && <Body key={open.id} dialog={open} onPress={(button) => answerDialog(open.id, button)} />}
      </View>
    </Cover>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
});
