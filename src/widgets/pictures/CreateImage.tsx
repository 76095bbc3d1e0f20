import { useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { parallelLimit } from '@/foundation/helper/parallelLimit';
import { report } from '@/platform/report';
import { hostSlot } from '../host/hostSlot';
import { PlainText } from '../PlainText';
import { shade, space, type } from '../theme';
import { pictureSource } from './pictureSource';

interface Job {
  path: string;
  caption: string;
  height: number;
  finish: (newPath: string) => void;
}

/** In points; the picture has two or three times as many pixels. */
const WIDTH = 360;

const slot = hostSlot<Job>();

const heightOf = async (path: string): Promise<number> => {
  const { width, height } = await Image.getSize(pictureSource(path).uri);
  return (WIDTH * height) / width;
};

const drawCaption = async (path: string, caption: string): Promise<string> => {
  const height = await heightOf(path);
  return new Promise((finish) => slot.put({ path, caption, height, finish }));
};

/** The host can draw only one picture at a time. */
const inTurn = parallelLimit(1);

export const CreateImage = {
  /** Returns the path of a picture with the caption below it, or the original path on failure. */
  imagePath: (path: string, caption: string): Promise<string> =>
    inTurn(() => drawCaption(path, caption)).catch((error) => {
      report(error, 'drawing a caption on a picture');
      return path;
    }),
};

/** Renders captioned pictures outside the visible area and captures them. */
export const CaptionHost = () => {
  const view = useRef<View>(null);
  const job = slot.useContent();
  if (!job) return null;
  const finish = (newPath: string) => {
    slot.put(undefined);
    job.finish(newPath);
  };
  const photograph = () =>
    captureRef(view, { format: 'jpg', quality: 0.9 }).then(finish, (error) => {
      report(error, 'drawing a caption on a picture');
      finish(job.path);
    });
  return (
    <View ref={view} collapsable={false} style={styles.picture}>
      <Image
        source={pictureSource(job.path)}
        style={{ width: WIDTH, height: job.height }}
        // Waits one more frame, so that the picture is rendered.
        onLoad={() => requestAnimationFrame(photograph)}
        onError={() => finish(job.path)}
      />
      <PlainText style={styles.caption}>{job.caption}</PlainText>
    </View>
  );
};

const styles = StyleSheet.create({
  picture: { position: 'absolute', left: -2 * WIDTH, width: WIDTH, backgroundColor: 'white' },
  caption: { ...type.body, padding: space.m, color: shade.ink },
});
