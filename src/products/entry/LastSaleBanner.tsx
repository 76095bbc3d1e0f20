/*
 * Shows a strip with a past sale of the product to the customer, or a short hint if there is none
 * to show. The banner chooses by `state` and `last`: nothing at all before a request, the sale as
 * soon as there is one, and otherwise a title with a possible hint. The sale fades in when it is
 * mounted and hands taps on its link to `onMore`.
 */
import { useEffect, useRef } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import { shownDate } from '@/foundation/helper/dateTexts';
import { useColumnWidth } from '@/widgets/column';
import { Label } from '@/widgets/Label';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { LastSales } from './useLastSales';

const LastSale = ({ last, onMore }: { last: PriceHistoryRow; onMore: () => void }) => {
  const texts = useTexts();
  // The label needs a width in numbers, so the date column, the padding on both sides and the gap
  // are subtracted from the column. If `space.m` were 16 and `space.s` 8, a column of 360 would
  // leave 360 - 100 - 32 - 8 = 220.
  const width = useColumnWidth();
  // The ref keeps one animated value across renders. A new one in each render would change the
  // effect's dependency and restart the fade from 0.
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    // The web has no native animation driver, so the fade runs in JavaScript there.
    Animated.timing(opacity, { toValue: 1, duration: 1500, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [opacity]);
  // Without a discount the brackets are left out too: "2 PCS x 10 = 20" as against "2 PCS x 10
  // (5%) = 19".
  const discount = last.lastSelling_discount ? ` (${last.lastSelling_discount})` : '';
  return (
    <Animated.View style={{ opacity }}>
      <View style={styles.line}>
        <PlainText numberOfLines={1} style={styles.quiet}>
          {texts.found_price_history}
        </PlainText>
        <Touch onPress={onMore} hitSlop={TOUCH_AREA}>
          <PlainText style={styles.more}>{texts.show_more}</PlainText>
        </Touch>
      </View>
      <View style={styles.line}>
        <PlainText numberOfLines={1} style={styles.date}>
          {shownDate(last.lastSelling_date, true)}
        </PlainText>
        <Label
          fixed
          size={type.small.fontSize}
          weight="600"
          color={shade.ink}
          width={width - DATE - 2 * space.m - space.s}
          text={`${last.lastSelling_quantity} ${last.lastSelling_uom} x ${last.lastSelling_price}${discount} = ${last.lastSelling_total}`}
        />
      </View>
    </Animated.View>
  );
};

interface LastSaleBannerProps {
  /**
   * Only 'none' and 'unreachable' add a hint to the title. Any other state without a sale, such as
   * loading, shows the title alone.
   */
  state: LastSales;
  last: PriceHistoryRow | undefined;
  onMore: () => void;
}

/**
 * Shows the customer's last price for the product. Reserves its space while loading, so that the fields below
 * don't move.
 */
export const LastSaleBanner = ({ state, last, onMore }: LastSaleBannerProps) => {
  const texts = useTexts();
  // Takes no space at all here, unlike the other states, which share the fixed height of the
  // banner.
  if (state === 'unasked') return null;
  return (
    <View style={styles.banner}>
      {last ? (
        <LastSale last={last} onMore={onMore} />
      ) : (
        <View style={styles.line}>
          <PlainText style={styles.quiet}>{texts.price_history}</PlainText>
          {state === 'none' && <PlainText style={styles.quiet}>{texts.no_record}</PlainText>}
          {state === 'unreachable' && <PlainText style={styles.quiet}>{texts.internet_req}</PlainText>}
        </View>
      )}
    </View>
  );
};

/** Fits the longest date. */
const DATE = 100;
/**
 * Enlarges the area that reacts to a tap on the small link without changing the layout.
 */
const TOUCH_AREA = { top: 15, bottom: 15, left: 15, right: 15 };

const styles = StyleSheet.create({
  banner: { height: 52, justifyContent: 'center', paddingHorizontal: space.m, backgroundColor: shade.tint },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: space.s },
  quiet: { ...type.small, color: shade.quiet, flexShrink: 1 },
  more: { ...type.small, color: shade.accent, fontWeight: '600', textDecorationLine: 'underline' },
  date: { ...type.small, width: DATE, color: shade.ink },
});
