import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { sharePicture } from '@/products/search/sharePicture';
import { ImagePreviewModal } from '@/widgets/pictures/ImagePreviewModal';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { jobText } from '../schedules/jobTexts';

interface JobPhotosProps {
  photos: readonly { readonly upload_image: string }[];
  customer: string;
}

/** Photos of a job, to enlarge and share. */
export const JobPhotos = ({ photos, customer }: JobPhotosProps) => {
  const texts = useTexts();
  const [first, setFirst] = useState<string>();
  const urls = [...new Set(photos.map(({ upload_image }) => upload_image))];
  return (
    <View style={styles.row}>
      {urls.map((url) => (
        <Touch key={url} aria-label={texts.preview} onPress={() => setFirst(url)}>
          <Image source={{ uri: url }} style={styles.photo} />
        </Touch>
      ))}
      {first !== undefined && (
        <ImagePreviewModal
          triggerModal
          lang={texts}
          imageList={[first, ...urls.filter((url) => url !== first)].map((url) => ({ url }))}
          onClose={() => setFirst(undefined)}
          onShare={(url) => {
            if (typeof url === 'string') void sharePicture(url, jobText('case_from', { customer }));
          }}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  photo: { width: 100, height: 100, borderRadius: corner.m, backgroundColor: shade.ground },
});
