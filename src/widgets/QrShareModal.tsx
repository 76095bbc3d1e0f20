import { useEffect, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { COLOR_RED } from '@/foundation/constants/colours';
import { runtime } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { readFileAsBase64 } from '@/platform/files';
import { shareText } from '@/platform/share';
import { controlName } from './controlNames';
import { IconText } from './IconText';
import { QrCode } from './QrCode';
import { shade, TOUCH } from './theme';

interface QrShareModalProps {
  open: boolean;
  /** The link to show and share. */
  data: string;
  /** Precedes the link in the shared text. */
  message?: string;
  language: Pick<Texts, 'order_attention' | 'cancel' | 'share'>;
  hideLogo?: boolean;
  onClose?: () => void;
  link?: string;
  linkSeparator?: string;
}

/** Returns the company logo as a data URL; undefined while loading and if it can't be read. */
const useLogo = (hidden: boolean): string | undefined => {
  const [logo, setLogo] = useState<string>();
  useEffect(() => {
    if (hidden || !runtime.logo) return;
    readFileAsBase64(runtime.logo).then((content) => {
      if (content) setLogo(`data:image/png;base64,${content}`);
    });
  }, [hidden]);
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
  const logo = useLogo(hideLogo || !open);
  if (!open) return null;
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
          <View style={styles.buttons}>
            <IconText
              name="close"
              text={language.cancel}
              color={COLOR_RED}
              textColor={COLOR_RED}
              {...BUTTON}
              onClick={onClose ?? (() => {})}
            />
            <IconText
              name="share"
              text={language.share}
              color={shade.accent}
              textColor={shade.accent}
              {...BUTTON}
              onClick={share}
            />
          </View>
        </View>
      </View>
    </Modal>
  );
};

const BUTTON = { size: 20, textSize: 14, width: TOUCH };

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.3)',
  },
  card: { alignItems: 'center', padding: 10, paddingTop: 20, borderRadius: 10, backgroundColor: 'white' },
  code: { width: 150, height: 150 },
  buttons: { flexDirection: 'row', gap: 50, marginTop: 20 },
});
