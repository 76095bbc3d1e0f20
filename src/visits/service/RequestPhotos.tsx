import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { device } from '@/platform/device';
import { pickPictures } from '@/platform/images';
import { activeSalesperson } from '@/storage/files/companyList';
import { controlName } from '@/widgets/controlNames';
import { Icon } from '@/widgets/Icon';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH } from '@/widgets/theme';
import { jobText } from '../schedules/jobTexts';
import { jobImage, type ServiceJobImage } from './requestForm';

interface RequestPhotosProps {
  photos: readonly ServiceJobImage[];
  onChange: (change: (before: readonly ServiceJobImage[]) => readonly ServiceJobImage[]) => void;
}

const QUALITY = device.os === 'ios' ? 0.8 : 0.7;

/** Stored photos lack the `image/` part of the MIME type. */
const sourceOf = ({ uri, base64data }: ServiceJobImage): string =>
  uri || base64data.replace('data:png;', 'data:image/png;');

/** The photos attached to a new job. */
export const RequestPhotos = ({ photos, onChange }: RequestPhotosProps) => {
  const add = async () => {
    const pictures = await pickPictures({ quality: QUALITY });
    const me = activeSalesperson();
    onChange((before) => [...before, ...pictures.map((picture) => jobImage(picture, me))]);
  };
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {photos.map((photo) => (
        <View key={photo.filename}>
          <Image source={{ uri: sourceOf(photo) }} style={styles.tile} />
          <Touch
            aria-label={controlName('delete')}
            style={styles.delete}
            onPress={() => onChange((before) => before.filter(({ filename }) => filename !== photo.filename))}
          >
            <Icon name="cancel" size={24} color={shade.danger} />
          </Touch>
        </View>
      ))}
      <Touch aria-label={jobText('add_photo')} onPress={add} style={[styles.tile, styles.add]}>
        <Icon name="add-a-photo" size={28} color={shade.accent} />
      </Touch>
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  row: { gap: space.s, paddingVertical: space.s },
  tile: { width: 90, height: 90, borderRadius: corner.m, backgroundColor: shade.ground },
  delete: {
    position: 'absolute',
    top: -6,
    right: -6,
    width: TOUCH,
    height: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
  },
  add: {
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: shade.accent,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
