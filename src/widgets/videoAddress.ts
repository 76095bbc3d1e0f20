import { youtubeVideoId } from '@/foundation/helper/webAddresses';

/** Whether the link is a video file rather than a page with a player. */
export const isVideoFile = (link: string): boolean => /\.(mp4|m4v|mov|webm)($|[?#])/i.test(link);

export const youtubePlayer = (link: string): string =>
  `https://www.youtube.com/embed/${encodeURIComponent(youtubeVideoId(link))}?playsinline=1&rel=0`;
