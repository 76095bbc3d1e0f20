/*
 * Holds the app back until the files and then the device are claimed, and shows a plain view or a
 * notice meanwhile. One `claim` callback drives `state`, both on mount and from the retry button;
 * `trouble` is separate and puts a banner above the running app without unmounting it. The
 * children mount when the state becomes `ours`, which is before the database engine has loaded.
 */
import { type PropsWithChildren, useCallback, useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { COLOR_SEMI_DARK } from '@/foundation/constants/colours';
import { KEY_ONESIGNAL_ID } from '@/foundation/constants/keys';
import { fullDeviceText } from '@/foundation/texts/fullDevice';
import { device } from '@/platform/device';
import { deviceStore } from '@/platform/deviceStore';
import { claimDevice } from '@/platform/ownDevice';
import { report } from '@/platform/report';
import { claimFiles, flush, loadEngine, onSaveTrouble } from '@/platform/sqlite';
import type { SaveTrouble } from '@/platform/sqlTypes';
import { shade } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { storageTexts } from './storageTexts';

/**
 * `claiming` leads to one of the others. `elsewhere` can still turn into `ours`, and `ours` into
 * `refused` if the engine fails to load.
 */
type State = 'claiming' | 'elsewhere' | 'refused' | 'ours';

/**
 * Opens the app once this window has exclusive access to the stored data. Warns when changes can't be saved.
 */
export const StorageGate = ({ children }: PropsWithChildren) => {
  const [state, setState] = useState<State>('claiming');
  const [trouble, setTrouble] = useState<SaveTrouble>(null);
  const texts = storageTexts();
  const { top } = useInsets();

  const claim = useCallback(async () => {
    try {
      // The callback can show the notice while this promise is still pending. Once it resolves,
      // the steps below go on by themselves, so that notice needs no button.
      await claimFiles(() => setState('elsewhere'));
      await claimDevice(() => deviceStore.remove(KEY_ONESIGNAL_ID));
      // The login form doesn't need the database yet.
      setState('ours');
      // A failure here comes after the state became `ours`: the catch block then sets `refused`,
      // and the notice takes the place of the children.
      await loadEngine();
    } catch (error) {
      report(error, 'opening the saved data');
      setState('refused');
    }
  }, []);
  useEffect(() => {
    claim();
  }, [claim]);
  // What `onSaveTrouble` returns becomes the effect's cleanup. The empty list keeps it to one
  // subscription per mount.
  useEffect(() => onSaveTrouble(setTrouble), []);

  // Same look as the splash screen before it
  if (state === 'claiming') return <View style={styles.claiming} />;
  if (state === 'elsewhere') return <Notice title={texts.elsewhereTitle} text={texts.elsewhere} />;
  // Trying again runs the whole claim from the start. The notice stays until the state changes.
  if (state === 'refused') {
    return (
      <Notice title={texts.refusedTitle} text={texts.refused}>
        <Again onPress={claim} />
      </Notice>
    );
  }
  return (
    <View style={styles.app}>
      {trouble && (
        <View style={[styles.banner, { paddingTop: 16 + top }]} role="alert">
          <Text style={styles.bannerText}>{fullDeviceText(trouble)}</Text>
          {/* If it fails again, the banner just stays. On phones, the user repeats the action that failed. */}
          {device.os === 'web' && <Again onPress={() => flush().catch(() => {})} />}
        </View>
      )}
      <View style={styles.app}>{children}</View>
    </View>
  );
};

const Notice = ({ title, text, children }: PropsWithChildren<{ title: string; text: string }>) => (
  <View style={styles.notice} role="alert">
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.text}>{text}</Text>
    {children}
  </View>
);

const Again = ({ onPress }: { onPress: () => void }) => (
  <Pressable style={styles.button} role="button" onPress={onPress}>
    <Text style={styles.buttonText}>{storageTexts().again}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  claiming: { flex: 1, backgroundColor: shade.accent },
  app: { flex: 1 },
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 16 },
  title: { fontSize: 20, fontWeight: '700', textAlign: 'center' },
  text: { fontSize: 16, lineHeight: 24, textAlign: 'center', maxWidth: 400 },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 16,
    backgroundColor: COLOR_SEMI_DARK,
  },
  bannerText: { flex: 1, color: 'white', fontSize: 14, lineHeight: 20 },
  button: {
    minHeight: 44,
    paddingHorizontal: 24,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: shade.accent,
  },
  buttonText: { color: 'white', fontSize: 16, fontWeight: '600' },
});
