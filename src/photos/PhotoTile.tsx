import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { companyDB } from '@/storage/files/companyDB';
import { shownContent, uploadContent } from '@/storage/readers/uploads';
import { Icon } from '@/widgets/Icon';
import { Touch } from '@/widgets/Touch';
import { corner, shade } from '@/widgets/theme';

export const isPdf = (filename: string): boolean => filename.includes('.pdf');

interface PhotoTileProps {
  /** Of its file. */
  name: string;
  /** For screen readers. */
  label: string;
  /** Of a photo that isn't stored yet. */
  content?: string;
  /** Of its column. */
  width: number;
  onPress: () => void;
}

const GAP = 5;

/** Read when it comes into view: a picture never changes under its name. */
const StoredPhoto = ({ name, content }: { name: string; content?: string }) => {
  const [uri] = useState(() =>
    content === undefined ? uploadContent(companyDB(), name) : shownContent(content),
  );
  return <Image source={{ uri }} resizeMode="cover" style={styles.picture} />;
};

/** A photo, or the sign of a PDF, in a square. */
export const PhotoTile = ({ name, label, content, width, onPress }: PhotoTileProps) => (
  <Touch
    aria-label={label}
    onPress={onPress}
    style={[styles.tile, { width: width - GAP, height: width - GAP }]}
  >
    {isPdf(name) ? (
      <Icon family="font-awesome" name="file-pdf-o" size={50} color={shade.danger} />
    ) : (
      <StoredPhoto name={name} content={content} />
    )}
  </Touch>
);

const styles = StyleSheet.create({
  tile: {
    margin: GAP / 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.s,
    overflow: 'hidden',
    backgroundColor: shade.ground,
  },
  picture: { width: '100%', height: '100%' },
});
