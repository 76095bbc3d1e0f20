/*
 * Lists the attachments in a horizontal strip: pictures as themselves, PDFs and videos as icons,
 * other types as empty tiles that can still be tapped. A tap only reports the place in the list
 * through `onPick`; the strip doesn't know which attachment is current.
 */
import { useState } from 'react';
import { ActivityIndicator, FlatList, Image, StyleSheet, View } from 'react-native';
import { COLOR_RED } from '@/foundation/constants/colours';
import { Icon } from '../Icon';
import { pictureSource } from '../pictures/pictureSource';
import { Touch } from '../Touch';
import { shade } from '../theme';
import { type Attachment, kindOf } from './attachments';

interface AttachmentThumbStripProps {
  attachments: readonly Attachment[];
  onPick: (index: number) => void;
}

/**
 * Has no entry for pictures, so `kind` must be narrowed to the other two before the lookup.
 */
const ICONS = { pdf: 'file-pdf-o', video: 'youtube-play' } as const;

/** Thumbnails of all attachments; a tap shows the attachment in the pager. */
export const AttachmentThumbStrip = ({ attachments, onPick }: AttachmentThumbStripProps) => {
  // One flag for the whole strip: the first picture to finish loading hides the spinner on every
  // tile.
  const [hasLoaded, setHasLoaded] = useState(false);
  // The label counts from one, so index 0 is announced as "1", while `onPick` gets the index
  // itself.
  const renderThumb = (attachment: Attachment, index: number) => {
    const kind = kindOf(attachment);
    return (
      <Touch aria-label={`${index + 1}`} onPress={() => onPick(index)} style={styles.thumb}>
        {kind === 'image' && (
          <Image
            source={pictureSource(attachment.url)}
            resizeMode="contain"
            onLoadEnd={() => setHasLoaded(true)}
            style={styles.picture}
          />
        )}
        {kind === 'image' && !hasLoaded && (
          <ActivityIndicator size="small" color={shade.accent} style={styles.spinner} />
        )}
        {(kind === 'pdf' || kind === 'video') && (
          <Icon family="font-awesome" name={ICONS[kind]} size={40} color={COLOR_RED} />
        )}
      </Touch>
    );
  };
  // The inline `renderItem` is new on each render, which makes the list redraw its tiles when
  // `hasLoaded` changes; a stable function would need `extraData`. Keys are places, so two
  // attachments with the same URL don't clash.
  return (
    <FlatList
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      data={attachments}
      keyExtractor={(_, index) => `${index}`}
      renderItem={({ item, index }) => renderThumb(item, index)}
      ItemSeparatorComponent={Gap}
      style={styles.strip}
    />
  );
};

/**
 * Drawn between tiles only, not before the first or after the last.
 */
const Gap = () => <View style={styles.gap} />;

/**
 * Without `flexGrow: 0` the strip would take spare height from the pager above it.
 */
const styles = StyleSheet.create({
  strip: { width: '100%', height: 75, flexGrow: 0, paddingLeft: 10 },
  gap: { width: 5 },
  thumb: { width: 70, height: 70, borderRadius: 3, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 70, height: 70 },
  spinner: { position: 'absolute', top: 25 },
});
