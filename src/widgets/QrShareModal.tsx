/*
 * Offers a link in two ways, as a code to scan and through the phone's share dialog. The logo for
 * the middle of the code is read from a file only while the window is open and the logo is wanted.
 * The parent owns `open`, so the window goes away only when the parent reacts to `onClose`.
 */
import { useEffect, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { runtime } from '@/foundation/state/flags';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import type { Texts } from '@/foundation/texts/UiTexts';
import { readFileAsBase64 } from '@/platform/files';
import { shareText } from '@/platform/share';
import { Button } from './Button';
import { controlName } from './controlNames';
import { PlainText } from './PlainText';
import { QrCode } from './QrCode';
import { corner, shade, space, type } from './theme';

interface QrShareModalProps {
  open: boolean;
  /** The link to show and share. */
  data: string;
  /** Precedes the link in the shared text. */
  message?: string;
  language: Pick<Texts, 'order_attention' | 'cancel' | 'share'>;
  hideLogo?: boolean;
  /**
   * Called by the cancel button and by the phone's back action.
   */
  onClose?: () => void;
  link?: string;
  linkSeparator?: string;
}

const own = {
  en: { scan: 'Scan this code with another phone, or share the link.' },
  zh: { scan: '用另一部手机扫描此二维码，或分享链接。' },
} as const;

/** Returns the company logo as a data URL; undefined while loading and if it can't be read. */
const useLogo = (hidden: boolean): string | undefined => {
  const [logo, setLogo] = useState<string>();
  useEffect(() => {
    // Leaving early keeps the file unread while the window is closed or no logo is set.
    if (hidden || !runtime.logo) return;
    readFileAsBase64(runtime.logo).then((content) => {
      if (content) setLogo(`data:image/png;base64,${content}`);
    });
  }, [hidden]);
  // A logo read earlier stays in the state, so it has to be held back here while hidden. It is
  // then at hand as soon as the window opens again.
  return hidden ? undefined : logo;
};

/** Shows a link as a QR code and shares it with a message. */
export const QrShareModal = ({
  open,
  data,
  message = '',
  language,
  hideLogo = false,
  onClose,
}: QrShareModalProps) => {
  // The hook runs before the early return below, so that closing the window doesn't change the
  // order of hooks.
  const logo = useLogo(hideLogo || !open);
  if (!open) return null;
  // An empty message counts as missing, so the standard text takes its place. The message "Hello"
  // gives "Hello", two blank lines and then the link.
  const share = () => shareText(`${message || language.order_attention}\n\n\n${data}`, 'VTv2');
  return (
    <Modal
      visible
      aria-label={controlName('share')}
      transparent
      animationType="fade"
      statusBarTranslucent
      onRequestClose={onClose}
    >
      <View style={styles.backdrop}>
        <View style={styles.card}>
          <View style={styles.code}>
            {data !== '' && (hideLogo || logo) && <QrCode data={data} size={150} logo={logo} />}
          </View>
          <PlainText style={styles.text}>{inCurrentLanguage(own).scan}</PlainText>
          <View style={styles.buttons}>
            <Button
              kind="danger"
              text={language.cancel}
              onPress={onClose ?? (() => {})}
              style={styles.button}
            />
            <Button icon="share" text={language.share} onPress={share} style={styles.button} />
          </View>
        </View>
      </View>
    </Modal>
  );
};

/**
 * The `code` box has the same 150 points as the size passed to `QrCode`, so the card keeps its
 * height while the code isn't drawn yet. Change both together.
 */
const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.l,
    backgroundColor: shade.backdrop,
  },
  card: {
    width: '100%',
    maxWidth: 360,
    alignItems: 'center',
    gap: space.m,
    padding: space.l,
    borderRadius: corner.l,
    backgroundColor: shade.paper,
  },
  code: { width: 150, height: 150 },
  text: { ...type.body, textAlign: 'center', color: shade.ink },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: space.s },
  button: { flex: 1 },
});
