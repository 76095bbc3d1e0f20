import { Platform } from 'react-native';

/** Phones need the `file://` scheme for local paths. */
export const pictureSource = (link: string): { uri: string; scale: number } => ({
  uri: Platform.OS !== 'web' && link.startsWith('/') ? `file://${link}` : link,
  scale: 1,
});
