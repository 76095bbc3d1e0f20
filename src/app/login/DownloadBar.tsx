/*
 * Draws a bar whose label joins two sources: the share comes in as a prop, the size text through
 * an event. Both copies of the label are laid out at the measured width of the whole bar, so their
 * letters coincide and the text changes colour exactly where the fill ends.
 */
import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { EVENT_DOWNLOAD } from '@/foundation/constants/events';
import type { Progress } from '@/server/sync/steps';
import { PlainText } from '@/widgets/PlainText';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useEvent } from '@/widgets/useEvent';

/** Shows the progress of a download, its size and the current part. */
export const DownloadBar = ({ share, name }: Progress) => {
  const [size, setSize] = useState('0kb');
  // Until the first event arrives the label shows 0kb, and a newly mounted bar starts there again.
  useEvent(EVENT_DOWNLOAD, (text) => setSize(String(text)));
  // It is 0 until the first layout. With a width of 300 and a share of 0.4 the fill is 120 wide,
  // while its label stays 300 wide.
  const [width, setWidth] = useState(0);
  // Rounded down, so that 100% doesn't appear early: a share of 0.999 gives 99.
  const percent = Math.floor(100 * share);
  const label = `${percent}% (${size})`;
  return (
    <View style={styles.group}>
      <View
        role="progressbar"
        aria-valuenow={percent}
        aria-valuetext={`${label} ${name}`}
        onLayout={({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width)}
        style={styles.bar}
      >
        <PlainText style={[styles.label, { width, color: shade.accent }]}>{label}</PlainText>
        {/* A white copy of the label, clipped to the filled part of the bar. */}
        <View style={[styles.filled, { width: width * share }]}>
          <PlainText style={[styles.label, { width, color: 'white' }]}>{label}</PlainText>
        </View>
      </View>
      <PlainText numberOfLines={1} style={styles.name}>
        {name}
      </PlainText>
    </View>
  );
};

const styles = StyleSheet.create({
  group: { gap: space.s },
  bar: { height: TOUCH, borderRadius: corner.m, overflow: 'hidden', backgroundColor: shade.ground },
  filled: {
    position: 'absolute',
    top: 0,
    left: 0,
    bottom: 0,
    overflow: 'hidden',
    backgroundColor: shade.accent,
  },
  label: { ...type.body, lineHeight: TOUCH, fontWeight: '700', textAlign: 'center' },
  name: { ...type.small, color: shade.quiet, textAlign: 'center' },
});
