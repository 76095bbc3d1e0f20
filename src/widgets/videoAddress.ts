import { youtubeVideoId } from '@/foundation/helper/webAddresses';

/** Whether a link leads to a film itself, not to a page that plays it. */
export const isVideoFile = (link: string): boolean => /\.(mp4|m4v|mov|webm)($|[?#])/i.test(link);

export const youtubePlayer = (link: string): string =>
  `https://www.youtube.com/embed/${encodeURIComponent(youtubeVideoId(link))}?playsinline=1&rel=0`;
