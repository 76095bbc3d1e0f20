import type { StyleProp, ViewStyle } from 'react-native';
import { config } from '@/config';
import { youtubeVideoId } from '@/foundation/helper/webAddresses';
import { WebPage } from './WebPage';

interface VideoPlayerProps {
  /** A YouTube link or the address of a video file. */
  link: string;
  onReady?: () => void;
  style?: StyleProp<ViewStyle>;
}

const isFile = (link: string): boolean => /\.(mp4|m4v|mov|webm)($|[?#])/i.test(link);

const playerOf = (link: string): string =>
  isFile(link)
    ? `<video controls playsinline preload="metadata" src="${link.replaceAll('"', '%22')}"></video>`
    : `<iframe allowfullscreen allow="encrypted-media; picture-in-picture"
        src="https://www.youtube.com/embed/${encodeURIComponent(youtubeVideoId(link))}?playsinline=1&rel=0"></iframe>`;

const pageOf = (link: string): string => `<!DOCTYPE html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
  body { margin: 0; background: black }
  iframe, video { width: 100vw; height: 100vh; border: 0; display: block }
</style>
${playerOf(link)}`;

/** Plays a video once the user starts it. */
export const VideoPlayer = ({ link, onReady, style }: VideoPlayerProps) => (
  // The video service plays only for pages that tell where they come from
  <WebPage source={{ html: pageOf(link), base: config.webAppAddress }} onLoad={onReady} style={style} />
);
