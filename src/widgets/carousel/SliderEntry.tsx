/*
 * Renders one pressable slide: a shadow behind a clipped picture container. The illustration is
 * resolved to a link on each render, and `parallax` decides whether `FullImage` or a `RemoteImage`
 * of 250 × 250 shows it. `FullImage` lays a spinner or a placeholder icon over the picture until
 * that link has loaded.
 */
import { useState } from 'react';
import { ActivityIndicator, Image, type ImageProps, Pressable, StyleSheet, View } from 'react-native';
import { getPath } from '@/foundation/helper/paths';
import { controlName } from '../controlNames';
import { Icon } from '../Icon';
import { pictureSource } from '../pictures/pictureSource';
import { RemoteImage } from '../pictures/RemoteImage';
import { useLateFile } from '../pictures/useLateFile';
import { shade } from '../theme';
import { CarouselMetrics } from './CarouselMetrics';

export interface SliderEntryProps {
  data: {
    /** A URL or path; "@dir" stands for the app's folder. */
    illustration: string;
    title?: string;
    subtitle?: string;
  };
  /** Even slides are dark. */
  even?: boolean;
  /** Fills the slide and crops the picture instead of showing all of it. */
  parallax?: boolean;
  /**
   * Has no effect without `parallax`. `FullImage` overrides `source`, `onLoad` and `onError` from
   * here, but applies `style` on top of its base style.
   */
  parallaxProps?: Partial<ImageProps>;
  onClick?: () => void;
}

const FullImage = ({ link, even, ...others }: { link: string; even?: boolean } & Partial<ImageProps>) => {
  // Both states store the link instead of a flag. When the link changes, neither matches any more,
  // so the spinner returns at once without a reset.
  const [loaded, setLoaded] = useState<string>();
  const [missing, setMissing] = useState<string>();
  // `draft` is the key of the `Image`, so a new value mounts it afresh and starts another load.
  const { draft, onError } = useLateFile(link);
  return (
    <>
      <Image
        key={draft}
        {...others}
        source={pictureSource(link)}
        style={[CarouselMetrics.image, others.style]}
        onError={() => {
          // The icon now replaces the spinner, but a later successful load of the same link still
          // removes the whole overlay.
          setMissing(link);
          onError();
        }}
        onLoad={() => setLoaded(link)}
      />
      {loaded !== link && (
        <View style={styles.waiting}>
          {missing === link ? (
            <Icon name="image" size={72} color={shade.line} />
          ) : (
            <ActivityIndicator color={even ? 'rgba(255, 255, 255, 0.4)' : 'rgba(0, 0, 0, 0.25)'} />
          )}
        </View>
      )}
    </>
  );
};

/** One picture in a product's carousel. */
export const SliderEntry = ({ data, even, parallax, parallaxProps, onClick }: SliderEntryProps) => {
  const link = getPath(data.illustration);
  return (
    <Pressable
      role="button"
      aria-label={data.title || controlName('preview')}
      onPress={onClick}
      style={CarouselMetrics.slideInnerContainer}
    >
      <View style={CarouselMetrics.shadow} />
      <View
        style={[CarouselMetrics.imageContainer, even && CarouselMetrics.imageContainerEven, styles.clipped]}
      >
        {parallax ? (
          <FullImage {...parallaxProps} link={link} even={even} />
        ) : (
          <RemoteImage link={link} width={250} height={250} />
        )}
      </View>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  waiting: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
