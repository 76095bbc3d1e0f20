/*
 * Plays video files in the browser's own `video` element and shows other links in a `WebPage`
 * through the address from `youtubePlayer`. `onReady` fires on loaded metadata for a file, but on
 * the page's load for the rest.
 */
import { createElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { VideoPlayerProps } from './VideoPlayer';
import { isVideoFile, youtubePlayer } from './videoAddress';
import { WebPage } from './WebPage';

/** Shows a video without starting it. */
export const VideoPlayer = ({ link, onReady, style }: VideoPlayerProps) => {
  if (!isVideoFile(link)) {
    return <WebPage source={{ uri: youtubePlayer(link) }} onLoad={onReady} style={style} />;
  }
  return (
    <View style={[styles.frame, style]}>
      {createElement('video', {
        controls: true,
        playsInline: true,
        preload: 'metadata',
        src: link,
        onLoadedMetadata: onReady,
        style: { width: '100%', height: '100%', backgroundColor: 'black' },
      })}
    </View>
  );
};

const styles = StyleSheet.create({ frame: { flex: 1 } });
