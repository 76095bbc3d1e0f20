/*
 * Shows the pictures of a group in a carousel and opens the tapped one in a preview that can share
 * it. Stored images are first reduced to a url and a product id, with one fallback picture if none
 * is left. The id stays with the picture until it is shared, when the caption is read from the
 * company database.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getPath } from '@/foundation/helper/paths';
import { runtime } from '@/foundation/state/flags';
import { useIsConnected } from '@/navigation/useIsConnected';
import { sharePicture } from '@/products/search/sharePicture';
import { companyDB } from '@/storage/files/companyDB';
import type { GroupDetails } from '@/storage/readers/catalogue';
import { Carousel } from '@/widgets/carousel/Carousel';
import { ImagePreviewModal, type PreviewImage } from '@/widgets/pictures/ImagePreviewModal';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { useTexts } from '@/widgets/useTexts';

/**
 * Sets the height of the carousel and its slides and both sides of the square image; the item
 * width is derived from it too.
 */
const HEIGHT = 200;

interface GroupPicture extends PreviewImage {
  /** The id of the product; 0 for a picture of the whole group. */
  readonly id: number;
}

/**
 * One element of the stored list, widened by an optional web address.
 */
type GroupImage = NonNullable<GroupDetails['grp_images']>[number] & {
  readonly image_url_web?: string | null;
};

/** Uses the local copies while the device is offline. */
const picturesOf = (stored: readonly GroupImage[], isConnected: boolean): readonly GroupPicture[] =>
  stored.flatMap(({ image_url, image_url_web, product_id }) => {
    // A connected device still gets the local path if the image has no web address.
    const url = (isConnected && image_url_web) || getPath(image_url ?? '');
    // An image without any url is dropped, so the caller can tell from the length whether a
    // fallback is needed.
    return url ? [{ url, id: product_id ?? 0 }] : [];
  });

/**
 * A picture with id 0 has no product to describe, so its caption is empty. For a product named
 * 'Tea' without a description, the first line is 'Product: Tea' and the second is empty.
 */
const captionOf = (productId: number): string => {
  if (!productId) return '';
  const product = companyDB().from('product_table').where({ product_id: productId }).first();
  const description = product?.product_desc;
  return `Product: ${product?.product_name ?? ''}\n${description ? `Description: ${description}` : ''}`;
};

/** The pictures of all members, with zoom and sharing. */
export const GroupPictures = ({ pictures }: { pictures: readonly GroupImage[] }) => {
  const texts = useTexts();
  const own = picturesOf(pictures, useIsConnected());
  const shown = own.length > 0 ? own : [{ url: getPath(runtime.noProductImg ?? ''), id: 0 }];
  // Stays 0 until the first layout, and the carousel is held back until then because it needs a
  // real width. A width of 360 gives items of 240, while a width of 200 limits them to 200.
  const [width, setWidth] = useState(0);
  const [tapped, setTapped] = useState<GroupPicture>();
  // The preview starts with the tapped picture and leaves out others with the same url: tapping b
  // in a, b, c gives b, a, c.
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && (
        <Carousel
          items={shown}
          renderItem={(picture) => (
            <Touch aria-label={texts.preview} onPress={() => setTapped(picture)} style={styles.slide}>
              <RemoteImage link={picture.url} height={HEIGHT} width={HEIGHT} />
            </Touch>
          )}
          width={width}
          height={HEIGHT}
          itemWidth={Math.min(width, 1.2 * HEIGHT)}
          loop
          autoplay
          dots
          sideScale={0.94}
          sideOpacity={0.7}
        />
      )}
      {tapped && (
        <ImagePreviewModal
          triggerModal
          imageList={[tapped, ...shown.filter(({ url }) => url !== tapped.url)]}
          lang={texts}
          shareObject
          onShare={(picture) =>
            picture && typeof picture !== 'string' && sharePicture(picture.url, captionOf(picture.id))
          }
          onClose={() => setTapped(undefined)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ slide: { height: HEIGHT } });
