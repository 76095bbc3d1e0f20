/*
 * Shows stock and price figures, each an icon with a value that may be masked until tapped. Stock
 * visibility comes from a shared hook, while each price remembers its own state. Both build on one
 * figure element, which takes touches only if it has something to do, so that other taps reach the
 * row or card around it.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  PREF_SHOW_MIN_PRICE_ONCLICK,
  PREF_SHOW_STD_PRICE_ONCLICK,
} from '@/foundation/constants/preferenceValues';
import { NO } from '@/foundation/constants/values';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import type { AnyIconName, IconName } from '@/foundation/iconNames';
import { flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import type { Product } from '@/storage/schema/tables';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { HIDDEN_STOCK } from '@/widgets/stock/StockBadge';
import { Touch } from '@/widgets/Touch';
import { shade, space } from '@/widgets/theme';
import { useStockShown } from './useStockShown';
import { wholeQuantity } from './warehouseStock';

/** Stock and prices of a search result. */

interface FigureProps {
  icon: AnyIconName;
  iconType?: string;
  onTap?: () => void;
  children: ReactNode;
}

/** If a tap has no effect here, the element below receives it. */
const Figure = ({ icon, iconType, onTap, children }: FigureProps) => {
  const content = (
    <>
      <Icon family={iconType} name={icon} size={16} color={shade.quiet} />
      {children}
    </>
  );
  // A plain view doesn't claim the touch, so tapping a fixed figure still selects the product.
  if (!onTap) return <View style={styles.figure}>{content}</View>;
  return (
    <Touch onPress={onTap} hitSlop={TOUCH_AREA} style={styles.figure}>
      {content}
    </Touch>
  );
};

export const StockFigures = ({ product }: { product: Product }) => {
  // One flag governs both quantities, so a tap on the first figure reveals or masks the second as
  // well.
  const { isShown, toggle } = useStockShown();
  const figure = (quantity: number | null) => (
    <PlainText style={styles.main}>{isShown ? wholeQuantity(quantity) : HIDDEN_STOCK}</PlainText>
  );
  return (
    <>
      <Figure icon="package-variant-closed" iconType="MaterialCommunityIcons" onTap={toggle}>
        {figure(product.product_current_quantity)}
      </Figure>
      {isOn(flags.app_so_qty) && (
        <Figure icon="show-chart">{figure(product.product_available_quantity)}</Figure>
      )}
    </>
  );
};

interface PriceProps {
  icon: IconName;
  price: number | null;
  /** Shown after the price. */
  unit: string;
  /** Shown instead of the price until the user taps it. */
  label: string;
  isOnTap: boolean;
  isMain?: boolean;
}

const Price = ({ icon, price, unit, label, isOnTap, isMain }: PriceProps) => {
  // `isOnTap` decides only the starting state: such a price begins as its label, and further taps
  // switch between the two. A price that isn't on tap starts visible and gets no handler, so it
  // stays so.
  const [isShown, setIsShown] = useState(!isOnTap);
  return (
    <Figure icon={icon} onTap={isOnTap ? () => setIsShown(!isShown) : undefined}>
      {isShown ? (
        <PlainText style={isMain ? styles.main : styles.other}>{shownAmount(price) + unit}</PlainText>
      ) : (
        <PlainText style={styles.label}>{label.toUpperCase()}</PlainText>
      )}
    </Figure>
  );
};

interface PriceFiguresProps {
  product: Product;
  hasUnit?: boolean;
  showStdPriceAction: string;
  showMinPriceAction: string;
  lang: Texts;
}

/**
 * NO for the minimum price puts a fixed mask in its place with no tap handler, so the user can't
 * reveal it. The standard price has no such case: it is either visible or on tap.
 */
export const PriceFigures = ({
  product,
  hasUnit = false,
  showStdPriceAction,
  showMinPriceAction,
  lang,
}: PriceFiguresProps) => {
  // With a unit of 'BOX' a price ends in '/BOX'. Without hasUnit nothing is appended, which suits
  // callers that show the unit elsewhere.
  const unit = hasUnit ? `/${product.search_uom ?? ''}` : '';
  return (
    <>
      <Price
        icon="arrow-upward"
        price={product.search_price}
        unit={unit}
        label={lang.show_std}
        isOnTap={showStdPriceAction === PREF_SHOW_STD_PRICE_ONCLICK}
        isMain
      />
      {showMinPriceAction === NO ? (
        <Figure icon="arrow-downward">
          <PlainText style={styles.other}>{HIDDEN_STOCK}</PlainText>
        </Figure>
      ) : (
        <Price
          icon="arrow-downward"
          price={product.search_min_price}
          unit={unit}
          label={lang.show_min}
          isOnTap={showMinPriceAction === PREF_SHOW_MIN_PRICE_ONCLICK}
        />
      )}
    </>
  );
};

/**
 * Extends the 28-point minimum height of a figure to a touch area of 44 (28 + 8 + 8) without
 * changing the layout.
 */
const TOUCH_AREA = { top: 8, bottom: 8, left: 4, right: 4 };

const styles = StyleSheet.create({
  figure: { flexDirection: 'row', alignItems: 'center', gap: space.xs, minHeight: 28 },
  main: { fontSize: 16, fontWeight: '700', color: shade.ink },
  other: { fontSize: 14, color: shade.quiet },
  label: { fontSize: 13, fontWeight: 'bold', color: shade.accent },
});
