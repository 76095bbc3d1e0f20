/*
 * Shows up to two stock figures, "available" and "ready", as chosen by the company's flags. The
 * first is read from the product, the second is worked out for the active customer. A figure above
 * zero becomes a badge; otherwise the call tag takes its place, unless `showsZero` keeps the
 * available badge.
 */
import { StyleSheet, View } from 'react-native';
import { hasContent } from '@/foundation/helper/values';
import { type FlagValue, flags, isOn, listOf } from '@/foundation/state/flags';
import { getProductActualQty } from '@/server/writers/actualQuantity';
import { activeCustomerCode } from '@/storage/files/companyList';
import { AvailableStockBadge } from '@/widgets/stock/AvailableStockBadge';
import { ReadyStockBadge } from '@/widgets/stock/ReadyStockBadge';
import { CallToOrderTag } from './CallToOrderTag';
import type { CatalogueProduct } from './catalogueProduct';

/**
 * A label without content falls back to the usual one, "A:" or "R:". `String` is needed because a
 * flag's value need not be a text.
 */
const titleOf = (set: FlagValue | undefined, usual: string): string =>
  hasContent(set) ? String(set) : usual;

interface StockTagsProps {
  product: CatalogueProduct;
  /** Shows "0" when the product is out of stock. */
  showsZero?: boolean;
}

/** The stock figures that the company shows to customers. */
export const StockTags = ({ product, showsZero = false }: StockTagsProps) => {
  // The visible figures, although the setting's name suggests the opposite.
  const shown = listOf(flags.app_toggle_qty);
  const ready = getProductActualQty(product, activeCustomerCode());
  const available = product.product_available_quantity;
  // With the quantity hidden, the ready badge still appears without its number, so customers can
  // see that there is stock.
  const isHidden = isOn(flags.app_hide_quantity);
  return (
    <View style={styles.tags}>
      {shown.includes('available') &&
        (available > 0 || showsZero ? (
          <AvailableStockBadge quantity={available} text={titleOf(flags.app_available_qty_label, 'A:')} />
        ) : (
          <CallToOrderTag />
        ))}
      {shown.includes('ready') &&
        (ready > 0 ? (
          <ReadyStockBadge
            showIcon
            quantity={isHidden ? '' : ready}
            empty={isHidden}
            text={titleOf(flags.app_ready_qty_label, 'R:')}
          />
        ) : (
          <CallToOrderTag />
        ))}
    </View>
  );
};

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
});
