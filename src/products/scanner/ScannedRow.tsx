/*
 * Lays out one scanned product or package: picture and code on the left, name and optional texts
 * on the right, and the caller's children at the bottom right. Goods come in two shapes, told
 * apart by the presence of pkg_code, which decides both the picture and the fields that the texts
 * are read from.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { stripHTML } from '@/foundation/helper/html';
import { runtime } from '@/foundation/state/flags';
import { useIsConnected } from '@/navigation/useIsConnected';
import { PlainText } from '@/widgets/PlainText';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { shade, space, type } from '@/widgets/theme';
import { productPicture } from '../search/productPicture';
import { codeOf, type Goods, nameOf } from './scannedGoods';

/**
 * Also the width of the left column, so the code below is centred under the picture.
 */
const PICTURE = 120;
const LONGEST_CODE = 15;

/**
 * A code of 15 characters stays whole; one of 16 becomes its first 15 and an ellipsis.
 */
const shortened = (code: string): string =>
  code.length > LONGEST_CODE ? `${code.slice(0, LONGEST_CODE)}…` : code;

/**
 * Brings both shapes to the same two names, so the layout needn't know which it shows. The check
 * with "in" also lets TypeScript narrow the type.
 */
const textsOf = (goods: Goods) =>
  'pkg_code' in goods
    ? { description: goods.pkg_desc, remark: goods.pkg_remark }
    : { description: goods.product_desc, remark: goods.product_remark };

/** Shows a scanned product with enough detail to tell it from similar ones. */
export const ScannedRow = ({ goods, children }: { goods: Goods; children: ReactNode }) => {
  const isConnected = useIsConnected();
  // Packages get the general placeholder picture. For products the choice also depends on the
  // connection, so the row renders again when that changes.
  const picture = 'pkg_code' in goods ? runtime.noProductImg : productPicture(goods, isConnected);
  const { description, remark } = textsOf(goods);
  return (
    <View style={styles.row}>
      <View style={styles.side}>
        <View style={styles.picture}>
          <RemoteImage link={picture} width={PICTURE} height={PICTURE} />
        </View>
        <PlainText numberOfLines={1} style={styles.code}>
          {shortened(codeOf(goods))}
        </PlainText>
      </View>
      <View style={styles.texts}>
        <PlainText numberOfLines={3} style={styles.name}>
          {nameOf(goods)}
        </PlainText>
        {description ? (
          <PlainText numberOfLines={2} style={styles.description}>
            {stripHTML(description)}
          </PlainText>
        ) : null}
        {remark ? (
          <PlainText numberOfLines={2} style={styles.remark}>
            {remark}
          </PlainText>
        ) : null}
        <View style={styles.end}>{children}</View>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m, padding: space.m },
  side: { width: PICTURE, gap: space.xs },
  picture: { height: PICTURE },
  code: { ...type.small, textAlign: 'center', color: shade.accent },
  texts: { flex: 1, gap: space.xs },
  name: { ...type.body, fontWeight: '600', color: shade.ink },
  description: { ...type.small, color: shade.quiet },
  remark: { ...type.small, color: shade.warning },
  end: { flex: 1, alignItems: 'flex-end', justifyContent: 'flex-end', paddingTop: space.s },
});
