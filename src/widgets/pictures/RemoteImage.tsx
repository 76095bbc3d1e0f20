/*
 * Resolves a stored link to a path and shows the picture in a box of fixed size, with a spinner on
 * top while it loads.
 */
import { useState } from 'react';
import {
  ActivityIndicator,
  Image,
  type ImageResizeMode,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { getPath } from '@/foundation/helper/paths';
import { pictureSource } from './pictureSource';
import { useLateFile } from './useLateFile';

interface RemoteImageProps {
  /** A URL or file path; "@dir" stands for the app's folder. */
  link?: string;
  height?: number;
  width?: number;
  borderRadius?: number;
  resizeMode?: ImageResizeMode;
  style?: StyleProp<ViewStyle>;
}

/** Shows a spinner until the picture has loaded or failed. */
export const RemoteImage = ({
  link: stored = '',
  height,
  width,
  borderRadius,
  resizeMode,
  style,
}: RemoteImageProps) => {
  const link = getPath(stored);
  // Holds the link that finished instead of a flag, so a new link brings the spinner back without
  // a reset. A failure counts as finished too, so later attempts run without a spinner.
  const [loaded, setLoaded] = useState<string>();
  // After a failed local file, `draft` rises following pauses of 1, 3 and 9 seconds. As the
  // image's key it forces a new mount, which loads the file again.
  const { draft, onError } = useLateFile(link);
  // A width or height of 0 also becomes 100.
  const size = { height: height || 100, width: width || 100, borderRadius: borderRadius || 0 };
  return (
    <View style={[styles.frame, style]}>
      {link ? (
        <Image
          key={draft}
          source={pictureSource(link)}
          resizeMode={resizeMode || 'contain'}
          style={size}
          onError={onError}
          onLoadEnd={() => setLoaded(link)}
        />
      ) : (
        <View style={size} />
      )}
      {link !== '' && loaded !== link && (
        <View style={styles.spinner}>
          <ActivityIndicator size="small" color="grey" />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  frame: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
