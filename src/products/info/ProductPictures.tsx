/*
 * Shows a product's pictures in a looping carousel that plays by itself. Layout comes first: the
 * outer view measures its width, and only then is the carousel mounted.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { runtime } from '@/foundation/state/flags';
import type { ProductInfo } from '@/storage/readers/productPages';
import { Carousel } from '@/widgets/carousel/Carousel';
import { itemWidth, slideHeight } from '@/widgets/carousel/CarouselMetrics';
import { SliderEntry } from '@/widgets/carousel/SliderEntry';

/** The product's pictures, or the company's placeholder. */
export const ProductPictures = ({ images }: Pick<ProductInfo, 'images'>) => {
  // Zero means not yet measured, and the carousel stays out until a real width arrives.
  const [width, setWidth] = useState(0);
  // Entries without an illustration become empty arrays, which flatMap removes: "a.jpg", null,
  // "b.jpg" leaves two pictures.
  const own = images.flatMap(({ illustration }) => illustration || []);
  // The list is never empty, as the placeholder fills in when no picture is left.
  const shown = own.length > 0 ? own : [runtime.noProductImg ?? ''];
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && (
        <Carousel
          items={shown}
          renderItem={(illustration) => <SliderEntry data={{ illustration }} />}
          width={width}
          height={slideHeight}
          itemWidth={itemWidth}
          loop
          autoplay
          dots
          sideScale={0.94}
          sideOpacity={0.7}
        />
      )}
    </View>
  );
};
