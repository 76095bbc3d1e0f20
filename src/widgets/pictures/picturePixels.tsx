import { toByteArray } from 'base64-js';
import { useRef } from 'react';
import { Image, PixelRatio, StyleSheet, View } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { parallelLimit } from '@/foundation/helper/parallelLimit';
import { hostSlot } from '../host/hostSlot';
import { pictureSource } from './pictureSource';
import type { Pixels } from './pixels';

interface Job {
  readonly path: string;
  /** In pixels. */
  readonly width: number;
  readonly height: number;
  readonly finish: (pixels: Pixels) => void;
  readonly fail: (error: unknown) => void;
}

const slot = hostSlot<Job>();
/** The host can draw only one picture at a time. */
const inTurn = parallelLimit(1);

const draw = async (path: string, widest: number): Promise<Pixels> => {
  const size = await Image.getSize(pictureSource(path).uri);
  const width = Math.min(widest, size.width);
  const height = Math.max(1, Math.round((size.height * width) / size.width));
  return new Promise((finish, fail) => slot.put({ path, width, height, finish, fail }));
};

/**
 * Returns the picture's pixels, scaled down to the given width. Android only: receipts on iOS contain no
 * pictures.
 */
export const picturePixels = (path: string, widest: number): Promise<Pixels> =>
  inTurn(() => draw(path, widest));

/** The format is "width:height|", followed by the pixels in Base64. */
const readRaw = (text: string): Pixels => {
  const [, width = '', height = '', pixels = ''] = /^(\d+):(\d+)\|(.*)$/s.exec(text) ?? [];
  return { width: Number(width), height: Number(height), rgba: toByteArray(pixels.replace(/\s/g, '')) };
};

/** Renders pictures outside the visible area to read their pixels. */
export const PixelsHost = () => {
  const view = useRef<View>(null);
  const job = slot.useContent();
  if (!job) return null;
  const { path, width, height, finish, fail } = job;
  const end = (tell: () => void) => {
    slot.put(undefined);
    tell();
  };
  const read = () =>
    captureRef(view, { format: 'raw', result: 'base64', width, height }).then(
      (text) => end(() => finish(readRaw(text))),
      (error) => end(() => fail(error)),
    );
  const size = { width: width / PixelRatio.get(), height: height / PixelRatio.get() };
  return (
    <View ref={view} collapsable={false} style={[styles.picture, { left: -2 * size.width }]}>
      <Image
        source={pictureSource(path)}
        style={size}
        onLoad={() => requestAnimationFrame(read)}
        onError={() => end(() => fail(new Error('The picture could not be read')))}
      />
    </View>
  );
};

const styles = StyleSheet.create({ picture: { position: 'absolute', backgroundColor: 'white' } });
