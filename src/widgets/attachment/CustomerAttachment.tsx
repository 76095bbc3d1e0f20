/*
 * Combines a pager, a row of position bars, a thumbnail strip and a full-screen view around one
 * piece of state, the index of the current attachment. The side zones and the thumbnails both
 * change it through `turnTo`, and everything else is derived from it on the next render. Children
 * keep no copy of the index or of the full-screen flag; they report events and get new props.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { controlName } from '../controlNames';
import { shade } from '../theme';
import { AttachmentFullScreen } from './AttachmentFullScreen';
import { AttachmentPage } from './AttachmentPage';
import { AttachmentThumbStrip } from './AttachmentThumbStrip';
import { type Attachment, kindOf } from './attachments';

interface CustomerAttachmentProps {
  linksWithTypes: readonly Attachment[];
  /** The share of the screen's height to take. */
  share?: number;
}

/** Shows documents, videos and pictures one at a time, by default on half the screen. */
export const CustomerAttachment = ({ linksWithTypes, share = 0.5 }: CustomerAttachmentProps) => {
  const window = useWindowDimensions();
  const { width } = window;
  // On a window 800 high the default share gives 400; the page and the zones below derive their
  // sizes from it.
  const height = share * window.height;
  const [current, setCurrent] = useState(0);
  const [isFullScreen, setIsFullScreen] = useState(false);
  // Kept per kind, not per attachment: after the first video is ready, later videos show no
  // spinner.
  const [loaded, setLoaded] = useState({ video: false, image: false });
  // Undefined for an empty list, or if a new list is too short for the index; the page and the
  // full-screen view are then left out.
  const attachment = linksWithTypes[current];
  const kind = attachment && kindOf(attachment);

  // Ignores places outside the list: with three attachments, 2 is accepted while -1 and 3 change
  // nothing.
  const turnTo = (index: number) => {
    if (index >= 0 && index < linksWithTypes.length) setCurrent(index);
  };

  // The page is keyed by the index, so turning mounts a fresh one and no component state passes
  // from one attachment to the next. The zones come after the page and thus lie on top of it. They
  // end 180 points short of the block's height, at 220 of 400, which leaves the full-screen button
  // below them free to be tapped.
  return (
    <View style={[styles.block, { height }]}>
      <View style={styles.pager}>
        {attachment && (
          <AttachmentPage
            key={current}
            attachment={attachment}
            width={width}
            height={height}
            isLoading={(kind === 'video' || kind === 'image') && !loaded[kind]}
            onReady={() => kind && setLoaded({ ...loaded, [kind]: true })}
            onFullScreen={() => setIsFullScreen(true)}
          />
        )}
        {[-1, 1].map((step) => (
          <Pressable
            key={step}
            role="button"
            aria-label={controlName(step < 0 ? 'previous' : 'next')}
            disabled={!linksWithTypes[current + step]}
            onPress={() => turnTo(current + step)}
            style={[styles.zone, step < 0 ? styles.left : styles.right, { height: height - 180 }]}
          />
        ))}
      </View>
      {linksWithTypes.length > 1 && (
        <View style={styles.bars}>
          {linksWithTypes.map((_, index) => (
            <View
              // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place
              key={index}
              style={[
                styles.bar,
                { width: `${90 / linksWithTypes.length}%` },
                index === current && styles.currentBar,
              ]}
            />
          ))}
        </View>
      )}
      <AttachmentThumbStrip attachments={linksWithTypes} onPick={turnTo} />
      {isFullScreen && attachment && (
        <AttachmentFullScreen attachment={attachment} width={width} onClose={() => setIsFullScreen(false)} />
      )}
    </View>
  );
};

/**
 * The bars share 90% of the row, 30% each for three attachments, which leaves the rest for their
 * margins.
 */
const styles = StyleSheet.create({
  block: { width: '100%' },
  pager: { flex: 1 },
  zone: { position: 'absolute', top: 0, width: 100 },
  left: { left: 0 },
  right: { right: 0 },
  bars: { flexDirection: 'row', justifyContent: 'center', paddingHorizontal: 5 },
  bar: { height: 3, borderRadius: 3, margin: 2, backgroundColor: 'lightgrey' },
  currentBar: { backgroundColor: shade.accent },
});
