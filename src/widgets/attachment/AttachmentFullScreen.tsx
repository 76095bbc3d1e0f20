/*
 * Fills a modal with one attachment: a PDF goes to the PDF viewer, everything else to a zoomable
 * picture with a spinner. Both viewers take the same props, so the kind only picks the component
 * and the modal renders either one the same way. The modal has no open flag and is visible as long
 * as it is mounted; the exit button and the system's close request both just call `onClose`, and
 * the parent then has to unmount it.
 */
import { useState } from 'react';
import { ActivityIndicator, Image, Modal, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { controlName } from '../controlNames';
import { iPhoneXExists } from '../ForceInset';
import { PdfView } from '../PdfView';
import { pictureSource } from '../pictures/pictureSource';
import { ZoomArea } from '../pictures/ZoomArea';
import { useInsets } from '../useInsets';
import { type Attachment, kindOf } from './attachments';
import { RoundButton } from './RoundButton';

interface FullViewProps {
  url: string;
  width: number;
}

const AttachmentFullImage = ({ url, width }: FullViewProps) => {
  // Set on load end, which comes after success and failure alike, so a picture that can't be
  // loaded doesn't spin forever.
  const [hasLoaded, setHasLoaded] = useState(false);
  // The picture gets a square 100 points narrower than the given width: 390 gives 290 by 290.
  const side = width - 100;
  return (
    <>
      <ZoomArea style={styles.fill}>
        <Image
          source={pictureSource(url)}
          resizeMode="contain"
          onLoadEnd={() => setHasLoaded(true)}
          style={{ width: side, height: side }}
        />
      </ZoomArea>
      {!hasLoaded && <ActivityIndicator size="small" color="grey" style={styles.spinner} />}
    </>
  );
};

const AttachmentFullPdf = ({ url, width }: FullViewProps) => <PdfView link={url} style={{ width }} />;

interface AttachmentFullScreenProps {
  attachment: Attachment;
  width: number;
  onClose: () => void;
}

/** Shows a PDF or a picture on the full screen. */
export const AttachmentFullScreen = ({ attachment, width, onClose }: AttachmentFullScreenProps) => {
  // A missing or unknown type also ends up with the picture viewer.
  const FullView = kindOf(attachment) === 'pdf' ? AttachmentFullPdf : AttachmentFullImage;
  const { top, bottom } = useInsets();
  // A modal has a native view tree of its own, so on Android gestures inside it need their own
  // root view.
  return (
    <Modal
      visible
      aria-label={controlName('preview')}
      animationType="fade"
      statusBarTranslucent
      onRequestClose={onClose}
    >
      <GestureHandlerRootView style={[styles.fill, { paddingTop: top, paddingBottom: bottom }]}>
        <FullView url={attachment.url} width={width} />
        <RoundButton icon="fullscreen-exit" onPress={onClose} style={styles.exit} />
      </GestureHandlerRootView>
    </Modal>
  );
};

const styles = StyleSheet.create({
  fill: { flex: 1 },
  spinner: { position: 'absolute', right: 30, top: iPhoneXExists() ? 35 : 20 },
  exit: { bottom: 30, right: 30 },
});
