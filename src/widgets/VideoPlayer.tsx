import type { StyleProp, ViewStyle } from 'react-native';
import { config } from '@/config';
import { isVideoFile, youtubePlayer } from './videoAddress';
import { WebPage } from './WebPage';

export interface VideoPlayerProps {
  /** A YouTube link or the URL of a video file. */
  link: string;
  onReady?: () => void;
  style?: StyleProp<ViewStyle>;
}

const playerOf = (link: string): string =>
  isVideoFile(link)
    ? `<video controls playsinline preload="metadata" src="${link.replaceAll('"', '%22')}"></video>`
    : `<iframe allowfullscreen allow="encrypted-media; picture-in-picture"
        src="${youtubePlayer(link)}"></iframe>`;

const pageOf = (link: string): string => `<!DOCTYPE html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
  body { margin: 0; background: black }
  iframe, video { width: 100vw; height: 100vh; border: 0; display: block }
</style>
${playerOf(link)}`;

/** Shows a video without starting it. */
export const VideoPlayer = ({ link, onReady, style }: VideoPlayerProps) => (
  // YouTube plays only in pages that send a referrer.
  <WebPage source={{ html: pageOf(link), base: config.webAppAddress }} onLoad={onReady} style={style} />
);
