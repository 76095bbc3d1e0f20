/*
 * Opens a full-screen modal that pages through a list of pictures, which can be zoomed, pulled
 * down to close and shared. The outer component only passes on the visibility; the viewer inside
 * holds the state, namely the current index, which the carousel reports, and the zoom flag, which
 * the zoom area reports. The index picks the entry to share, and the flag switches the carousel's
 * swiping off while a picture is enlarged. Visibility belongs to the caller, so closing merely
 * calls `onClose`.
 */
import { useState } from 'react';
import { Modal, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { COLOR_SMOKE_WHITE } from '@/foundation/constants/colours';
import type { Texts } from '@/foundation/texts/UiTexts';
import { Carousel } from '../carousel/Carousel';
import { controlName } from '../controlNames';
import { iPhoneXExists } from '../ForceInset';
import { Icon } from '../Icon';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { useInsets } from '../useInsets';
import { RemoteImage } from './RemoteImage';
import { ZoomArea } from './ZoomArea';

export interface PreviewImage {
  url: string;
}

interface ImagePreviewModalProps<Entry extends PreviewImage> {
  imageList: readonly Entry[];
  triggerModal: boolean;
  lang: Pick<Texts, 'preview'>;
  /**
   * Without it the close button has no effect, and the zoom area disables its pull-down gesture.
   */
  onClose?: () => void;
  /**
   * Called with the URL of the current picture, or its whole entry with `shareObject`; null without pictures.
   */
  onShare?: ((item: Entry | string | null) => void) | false;
  shareObject?: boolean;
  productInfo?: unknown;
}

/** The header's height and top padding. */
const headerSize = (statusBar: number): { height: number; paddingTop: number } => {
  // A status bar of 24 gives a height of 89 and a top padding of 34, which leaves 55 for the row.
  // On iOS the inset is ignored, and both fixed pairs leave 30.
  if (Platform.OS !== 'ios') return { height: 65 + statusBar, paddingTop: 10 + statusBar };
  return iPhoneXExists() ? { height: 90, paddingTop: 60 } : { height: 70, paddingTop: 40 };
};

const Viewer = <Entry extends PreviewImage>({
  imageList,
  lang,
  onClose,
  onShare,
  shareObject,
}: ImagePreviewModalProps<Entry>) => {
  const { width, height } = useWindowDimensions();
  const header = headerSize(useInsets().top);
  const [currentIdx, setCurrentIdx] = useState(0);
  const [isZoomed, setIsZoomed] = useState(false);
  // The carousel, the zoom area and the picture share this size. A window height of 800 with a
  // header of 89 leaves 711.
  const area = { width, height: height - header.height };

  const share = () => {
    // With an empty list this is undefined, which the next line turns into null.
    const entry = imageList[currentIdx];
    if (onShare) onShare((shareObject ? entry : entry?.url) ?? null);
  };

  return (
    <GestureHandlerRootView style={styles.page}>
      <View style={[styles.header, header]}>
        <Touch aria-label={controlName('close')} onPress={onClose} hitSlop={CLOSE_AREA} style={styles.side}>
          <Icon family="evil-icons" name="close" size={28} color="black" />
        </Touch>
        <PlainText style={styles.title}>{lang.preview}</PlainText>
        <View style={[styles.side, styles.end]}>
          {onShare && (
            <Touch aria-label={controlName('share')} onPress={share} hitSlop={SHARE_AREA}>
              <Icon family="entypo" name="share" size={22} color="black" />
            </Touch>
          )}
        </View>
      </View>
      <Carousel
        items={imageList}
        {...area}
        swipe={!isZoomed}
        onSlide={setCurrentIdx}
        renderItem={({ url }) => (
          <ZoomArea style={area} onZoom={setIsZoomed} onPullDown={onClose}>
            <View style={area}>
              <RemoteImage link={url} {...area} />
            </View>
          </ZoomArea>
        )}
      />
    </GestureHandlerRootView>
  );
};

/** A full-screen viewer for one picture at a time, with zoom and sharing. */
export const ImagePreviewModal = <Entry extends PreviewImage>(props: ImagePreviewModalProps<Entry>) => (
  <Modal
    visible={props.triggerModal}
    aria-label={controlName('preview')}
    animationType="slide"
    statusBarTranslucent
    onRequestClose={() => {}}
  >
    <Viewer {...props} />
  </Modal>
);

/**
 * These constants and the styles may stand below the components, because they are read only during
 * rendering, after the module has been evaluated.
 */
const CLOSE_AREA = { top: 40, bottom: 40, left: 40, right: 40 };
/**
 * Extends the touch area by just 10 on the side of the title, against 40 in the other directions.
 */
const SHARE_AREA = { top: 40, bottom: 40, left: 10, right: 40 };

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    backgroundColor: COLOR_SMOKE_WHITE,
    borderBottomWidth: 1,
    borderBottomColor: 'lightgrey',
    zIndex: 1,
  },
  side: { minWidth: 40 },
  end: { alignItems: 'flex-end' },
  title: { flex: 1, textAlign: 'center', color: 'black', fontSize: 16 },
});
