import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { companyDB } from '@/storage/files/companyDB';
import { shownContent, uploadContent } from '@/storage/readers/uploads';
import { Icon } from '@/widgets/Icon';
import { Touch } from '@/widgets/Touch';
import { corner, shade } from '@/widgets/theme';

export const isPdf = (filename: string): boolean => filename.includes('.pdf');

interface PhotoTileProps {
  /** File name. */
  name: string;
  label: string;
  /** Only for photos that aren't stored yet. */
  content?: string;
  /** Width of the column. */
  width: number;
  onPress: () => void;
}

const GAP = 5;

/** The content is read once, as stored photos never change. */
const StoredPhoto = ({ name, content }: { name: string; content?: string }) => {
  const [uri] = useState(() =>
    content === undefined ? uploadContent(companyDB(), name) : shownContent(content),
  );
  return <Image source={{ uri }} resizeMode="cover" style={styles.picture} />;
};

/** A square with a photo or a PDF icon. */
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
