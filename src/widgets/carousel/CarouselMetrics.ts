/*
 * Works out the measurements of a carousel slide once, when the module loads, and builds a style
 * sheet from them. The window size isn't read again, so turning the device or resizing a browser
 * window leaves these values as they are. Styles ending in `Even` hold only the colours that
 * differ, so they must come after their base style in an array.
 */
import { Dimensions, Platform, StyleSheet } from 'react-native';
import { COLUMN } from '../column';
import { colors } from './CarouselStyles';

/** Sizes and styles of a slide, from the window size at start-up. */

const { width: windowWidth, height } = Dimensions.get('window');
const width = Math.min(windowWidth, COLUMN);
const percent = (share: number): number => Math.round((share * width) / 100);

const margin = percent(2);
const gapBelow = 18;
const corner = 8;

export const slideHeight = 0.36 * height;
/**
 * The margins are added because `slideInnerContainer` takes them off again as padding. A window
 * 400 wide gives a margin of 8 and an item of 300 + 16 = 316; from 760 on, the width stays at 570
 * + 30 = 600.
 */
export const itemWidth = percent(75) + 2 * margin;

const imageContainer = {
  flex: 1,
  // Android leaves a hairline between a picture and the rounded corners below it.
  marginBottom: Platform.OS === 'android' ? -1 : 0,
  backgroundColor: 'white',
  borderRadius: corner,
} as const;
const radiusMask = {
  position: 'absolute',
  bottom: 0,
  left: 0,
  right: 0,
  height: corner,
  backgroundColor: 'white',
} as const;
/**
 * The padding of 12 above and the 8 of `radiusMask` add up to the 20 below.
 */
const textContainer = {
  justifyContent: 'center',
  paddingTop: 20 - corner,
  paddingBottom: 20,
  paddingHorizontal: 16,
  backgroundColor: 'white',
  borderBottomLeftRadius: corner,
  borderBottomRightRadius: corner,
} as const;

export const CarouselMetrics = StyleSheet.create({
  slideInnerContainer: {
    width: itemWidth,
    height: slideHeight,
    paddingHorizontal: margin,
    paddingBottom: gapBelow,
  },
  shadow: {
    position: 'absolute',
    top: 0,
    left: margin,
    right: margin,
    bottom: gapBelow,
    boxShadow: '0 10px 10px rgba(26, 25, 23, 0.25)',
    borderRadius: corner,
  },
  imageContainer,
  imageContainerNoRadius: { ...imageContainer, borderRadius: 0 },
  imageContainerEven: { backgroundColor: colors.black },
  image: { ...StyleSheet.absoluteFill, resizeMode: 'center', borderRadius: 0, backgroundColor: 'white' },
  radiusMask,
  radiusMaskEven: { backgroundColor: colors.black },
  textContainer,
  textContainerEven: { backgroundColor: colors.black },
  title: { color: colors.black, fontSize: 13, fontWeight: 'bold', letterSpacing: 0.5 },
  titleEven: { color: 'white' },
  subtitle: { marginTop: 6, color: colors.gray, fontSize: 12, fontStyle: 'italic' },
  subtitleEven: { color: 'rgba(255, 255, 255, 0.7)' },
});
