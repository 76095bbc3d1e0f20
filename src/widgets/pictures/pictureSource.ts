import { Platform } from 'react-native';

/** A picture by its address or by the path of its file, which phones want written as an address. */
export const pictureSource = (link: string): { uri: string; scale: number } => ({
  uri: Platform.OS !== 'web' && link.startsWith('/') ? `file://${link}` : link,
  scale: 1,
});
