/*
 * Draws a picture at a size worked out from its natural proportions and the limits it is given. A
 * packaged picture has its size at once from the asset data, whereas one with an address is
 * measured asynchronously and takes a placeholder size until then. The fitted size styles the
 * picture and is also reported to the caller.
 */
import { Asset } from 'expo-asset';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Image,
  ImageBackground,
  type ImageProps,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import Animated from 'react-native-reanimated';
import { Touch } from '../Touch';
import { type Box, fitBox, type Size } from './fitBox';
import { pictureSource } from './pictureSource';

interface LuImageProps extends Omit<ImageProps, 'source' | 'width' | 'height'>, Box {
  source: ImageSourcePropType;
  onSize?: (size: Size) => void;
  onPress?: () => void;
  /** Shows the picture behind the children. */
  background?: boolean;
  /**
   * Reaches the picture through `others`. React Native's `Image` takes no children, so they need
   * `background`.
   */
  children?: ReactNode;
}

/** Used until the size of a remote picture is known. */
const UNKNOWN: Size = { width: 300, height: 200 };

/**
 * Undefined stands for a packaged picture or an array of sources. An object whose `uri` is missing
 * still gives a string, so it isn't looked up as an asset.
 */
const addressOf = (source: ImageSourcePropType): string | undefined =>
  typeof source === 'object' && 'uri' in source ? pictureSource(source.uri ?? '').uri : undefined;

const packagedSize = (source: ImageSourcePropType): Size | undefined => {
  if (addressOf(source) !== undefined || Array.isArray(source)) return undefined;
  const { width, height } = Asset.fromModule(source as number);
  return { width: width ?? 0, height: height ?? 0 };
};

const useNaturalSize = (source: ImageSourcePropType): Size | undefined => {
  const [measured, setMeasured] = useState<Size>();
  const address = addressOf(source);
  useEffect(() => {
    if (!address) return;
    // `Image.getSize` can't be cancelled, so this flag drops an answer that arrives after
    // unmounting or after the address has changed.
    let isShown = true;
    Image.getSize(
      address,
      (width, height) => isShown && setMeasured({ width, height }),
      (error) => console.debug('[VTv2] picture size', error),
    );
    return () => {
      isShown = false;
    };
  }, [address]);
  return address === undefined ? packagedSize(source) : measured;
};

const fadeIn = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 1100,
} as const;

/** A picture that keeps its aspect ratio. It fades in unless it can be pressed. */
export const LuImage = ({
  source,
  width,
  height,
  maxWidth,
  maxHeight,
  onSize,
  onPress,
  background = false,
  style,
  ...others
}: LuImageProps) => {
  const natural = useNaturalSize(source);
  // A picture of 1000 × 500 with a width of 200 becomes 200 × 100. The placeholder ignores the
  // box, but the style below still caps it at `width`.
  const size = natural ? fitBox(natural, { width, height, maxWidth, maxHeight }) : UNKNOWN;
  // Holds the newest callback, so that a parent passing a new function on each render doesn't run
  // the effect again. The placeholder size is never reported.
  const reportSize = useRef(onSize);
  reportSize.current = onSize;
  const isKnown = natural !== undefined;
  useEffect(() => {
    if (isKnown) reportSize.current?.({ width: size.width, height: size.height });
  }, [isKnown, size.width, size.height]);

  const address = addressOf(source);
  const picture = {
    ...others,
    source: address === undefined ? source : { ...Object(source), uri: address },
    style: [style, size, width ? { maxWidth: width } : undefined],
  };
  const image = background ? (
    <ImageBackground {...picture} style={picture.style as StyleProp<ViewStyle>} />
  ) : (
    <Image {...picture} />
  );
  return onPress ? (
    <Touch onPress={onPress}>{image}</Touch>
  ) : (
    <Animated.View style={fadeIn}>{image}</Animated.View>
  );
};
