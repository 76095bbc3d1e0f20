/*
 * Shows pictures, the carousel, attachments, a place, a QR code and the players. The same three
 * pictures feed several samples, and each sample reshapes them to the props of its control. The
 * addresses and the place are built once when the module loads, so a later change of the
 * configured image address wouldn't reach them.
 */
import { View } from 'react-native';
import { config } from '@/config';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { CustomerAttachment } from '@/widgets/attachment/CustomerAttachment';
import { Button } from '@/widgets/Button';
import { Carousel } from '@/widgets/carousel/Carousel';
import { SliderEntry } from '@/widgets/carousel/SliderEntry';
import { PdfView } from '@/widgets/PdfView';
import { ImagePreviewModal } from '@/widgets/pictures/ImagePreviewModal';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { ZoomArea } from '@/widgets/pictures/ZoomArea';
import { LocationPreview } from '@/widgets/place/LocationPreview';
import { QrCode } from '@/widgets/QrCode';
import { VideoPlayer } from '@/widgets/VideoPlayer';
import type { Samples } from '../Gallery';
import { Stateful } from '../Stateful';

/**
 * Joins the parts directly, so a separator must already be part of the configured address.
 * `KOPI01` gives an address that ends in "KOPI01.png".
 */
const picture = (name: string) => `${config.imageAddress}${name}.png`;
/**
 * The objects suit ImagePreviewModal as they are. Other samples take out `url`, rename it or add a
 * type.
 */
const PICTURES = ['KOPI01', 'TEH01', 'MEE02'].map((name) => ({ url: picture(name) }));

/**
 * LocationPreview takes the result of `MakePreviewModel`, not the raw place. `photos` wants plain
 * addresses, so `url` is taken out of each picture.
 */
const place = LocationPreview.MakePreviewModel({
  model: {
    name: 'Kedai Runcit Pak Mat',
    formatted_address: '12, Jalan Kenari 5, 47100 Puchong',
    website: 'https://shop.example.com',
    geometry: { latitude: 3.03, longitude: 101.62 },
    operating_days: [{ day: 'Monday', hour: '8:00 – 18:00' }],
    photos: PICTURES.map(({ url }) => url),
  },
});

/**
 * Only the carousel uses the width from the gallery, as its slides must fit inside the padding of
 * the page. For its three pictures `even` is false, true, false, because the index starts at 0.
 */
export const media: Samples = {
  RemoteImage: () => <RemoteImage link={picture('KOPI01')} />,
  ZoomArea: () => (
    <ZoomArea style={{ height: 160 }}>
      <RemoteImage link={picture('TEH01')} width={160} height={160} />
    </ZoomArea>
  ),
  'Carousel, SliderEntry': ({ width }) => (
    <Carousel
      items={PICTURES}
      width={width}
      height={260}
      dots
      renderItem={({ url }, index) => <SliderEntry data={{ illustration: url }} even={index % 2 === 1} />}
    />
  ),
  // The modal stays mounted and opens through `triggerModal`. `onClose` must clear the flag, or
  // the next tap on the button would change nothing.
  ImagePreviewModal: () => (
    <Stateful start={false}>
      {(isOpen, change) => (
        <View>
          <Button kind="secondary" text="Open" onPress={() => change(true)} />
          <ImagePreviewModal
            imageList={PICTURES}
            triggerModal={isOpen}
            lang={currentLanguage.language()}
            onClose={() => change(false)}
          />
        </View>
      )}
    </Stateful>
  ),
  // Each picture gets the type "image", because the control receives links along with their types.
  CustomerAttachment: () => (
    <CustomerAttachment linksWithTypes={PICTURES.map(({ url }) => ({ url, type: 'image' }))} />
  ),
  LocationPreview: () => <LocationPreview previewData={place} />,
  QrCode: () => <QrCode data="SO-1001" size={120} />,
  VideoPlayer: () => <VideoPlayer link={picture('film.mp4')} style={{ height: 180 }} />,
  PdfView: () => <PdfView link={picture('KOPI01')} style={{ height: 180 }} />,
};
