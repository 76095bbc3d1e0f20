/*
 * Renders one attachment as a page: a player, a PDF view or a zoomable picture, chosen by kind.
 * The page holds no state: the parent passes `isLoading`, learns through `onReady` that the
 * content has arrived, and opens the full screen on `onFullScreen`.
 */
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { PdfView } from '../PdfView';
import { pictureSource } from '../pictures/pictureSource';
import { ZoomArea } from '../pictures/ZoomArea';
import { shade } from '../theme';
import { VideoPlayer } from '../VideoPlayer';
import { type Attachment, kindOf } from './attachments';
import { RoundButton } from './RoundButton';

interface AttachmentPageProps {
  attachment: Attachment;
  width: number;
  height: number;
  isLoading: boolean;
  /**
   * Called by the player and the picture, but not for a PDF, which is why the spinner is limited
   * to the first two kinds.
   */
  onReady: () => void;
  onFullScreen: () => void;
}

export const AttachmentPage = ({
  attachment,
  width,
  height,
  isLoading,
  onReady,
  onFullScreen,
}: AttachmentPageProps) => {
  const { url } = attachment;
  // Undefined for an unknown type; then none of the conditions below holds and the page stays
  // empty.
  const kind = kindOf(attachment);
  // Sizes follow from the height: 400 gives a player of 220, a picture of 300 and a spinner 150
  // from the top.
  return (
    <View style={styles.page}>
      {kind === 'video' && (
        <VideoPlayer link={url} onReady={onReady} style={{ width, height: height / 2 + 20, flex: 0 }} />
      )}
      {kind === 'pdf' && <PdfView link={url} style={{ width }} />}
      {kind === 'image' && (
        <ZoomArea style={[styles.fill, { width }]}>
          <Image
            source={pictureSource(url)}
            resizeMode="contain"
            onLoadEnd={onReady}
            style={{ width, height: height - 100 }}
          />
        </ZoomArea>
      )}
      {isLoading && (kind === 'video' || kind === 'image') && (
        <View style={[styles.spinner, { top: height / 2 - 50 }]}>
          <ActivityIndicator size="small" color={shade.accent} />
        </View>
      )}
      {(kind === 'pdf' || kind === 'image') && (
        <RoundButton icon="fullscreen" onPress={onFullScreen} style={styles.fullScreen} />
      )}
    </View>
  );
};

/**
 * The spinner lets touches through to the content below it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  fill: { flex: 1 },
  spinner: { position: 'absolute', pointerEvents: 'none' },
  fullScreen: { bottom: 10, right: 10, zIndex: 2 },
});
