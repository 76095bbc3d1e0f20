/*
 * Lays out one product as a row: picture, texts, an end piece and optional content below. All
 * props are passed on to `ProductTexts`, which picks out the ones it needs. The row decides which
 * parts share a touch area, depending on whether `onPicture` and `onPress` are given and on the
 * type of `end`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { controlName } from '@/widgets/controlNames';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { ProductTexts, type ProductTextsProps } from './ProductTexts';

interface ProductRowProps extends ProductTextsProps {
  /** URL of a picture. Without it no space is reserved. */
  picture?: string;
  /**
   * Has no effect without `picture`.
   */
  onPicture?: () => void;
  /** A text or control at the right edge, or "arrow" if a tap opens another page. */
  end?: ReactNode;
  /**
   * Covers the texts and a string `end`; also the picture, unless `onPicture` is given.
   */
  onPress?: () => void;
  /** Shown below at full width. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

const End = ({ end }: { end: string }) =>
  end === 'arrow' ? (
    <Icon name="chevron-right" size={24} color={shade.quiet} />
  ) : (
    <PlainText style={styles.end}>{end}</PlainText>
  );

/** The common look of a product in lists. */
export const ProductRow = (props: ProductRowProps) => {
  const { picture, onPicture, end, onPress, children, style } = props;
  // Only undefined omits the picture. An empty string still creates the image and takes up its 70
  // by 70 space.
  const image = picture !== undefined && <RemoteImage link={picture} height={PICTURE} width={PICTURE} />;
  // With `onPicture`, the picture is left out here and placed beside the body, so that its touch
  // area isn't nested in that of `onPress`. An `end` that isn't a string also stays outside, which
  // keeps a control there separate from the row's own tap.
  const body = (
    <>
      {!onPicture && image && <View style={styles.picture}>{image}</View>}
      <ProductTexts {...props} />
      {typeof end === 'string' && <End end={end} />}
    </>
  );
  return (
    <View style={[styles.row, style]}>
      <View style={styles.main}>
        {onPicture && image && (
          <Touch aria-label={controlName('preview')} onPress={onPicture} style={styles.picture}>
            {image}
          </Touch>
        )}
        {onPress ? (
          <Touch onPress={onPress} style={styles.body}>
            {body}
          </Touch>
        ) : (
          <View style={styles.body}>{body}</View>
        )}
        {typeof end !== 'string' && end}
      </View>
      {children}
    </View>
  );
};

const PICTURE = 70;

const styles = StyleSheet.create({
  row: {
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  main: { flexDirection: 'row', alignItems: 'center', gap: space.s + space.xs },
  body: { flex: 1, minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', gap: space.s + space.xs },
  picture: { width: PICTURE, height: PICTURE, alignSelf: 'flex-start' },
  end: { ...type.body, fontWeight: '700', color: shade.ink },
});
