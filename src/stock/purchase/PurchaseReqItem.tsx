/*
 * Shows a product with its stock per warehouse, a quantity stepper and a delete button. Both the
 * list of the request and the product search use it, so the quantity comes in as a prop and
 * changes go out through callbacks. An entered value is kept beside that prop and is updated along
 * with each change.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PNAME,
  PREF_SEARCH_PREMARK,
} from '@/foundation/constants/preferenceValues';
import { askToRemove } from '@/foundation/messages';
import { ProductRow } from '@/products/ProductRow';
import { productPicture } from '@/products/search/productPicture';
import type { Product } from '@/storage/schema/tables';
import { Button } from '@/widgets/Button';
import { PlainText } from '@/widgets/PlainText';
import { Stepper } from '@/widgets/Stepper';
import { shade, space, type } from '@/widgets/theme';
import { useEntered } from '@/widgets/useEntered';
import { useTexts } from '@/widgets/useTexts';
import { NO_PLACE } from './requestData';

interface PurchaseReqItemProps {
  product: Product;
  /** 0 if the product isn't in the request. */
  quantity: number;
  /** The warehouse whose stock is shown. */
  location: string;
  onQuantity: (product: Product, quantity: number) => void;
  onDelete: (product: Product) => void;
}

/**
 * An empty location selects the stock of all warehouses, any other one only the rows with that
 * wh_code.
 */
const stockOf = ({ wh_stock }: Product, location: string) => {
  // Leaves one row for each uniqueCode, which is the React key below and must not repeat. A later
  // row replaces an earlier one but takes its place in the order: codes A, B, A give the second A,
  // then B.
  const rows = new Map(wh_stock.map((stock) => [stock.uniqueCode, stock]));
  return [...rows.values()].filter(({ wh_code }) => location === '' || wh_code === location);
};

/** A product that is in the request or can be added. */
export const PurchaseReqItem = memo(
  ({ product, quantity, location, onQuantity, onDelete }: PurchaseReqItemProps) => {
    const texts = useTexts();
    const entered = useEntered(quantity);
    const change = (typed: number) => {
      // Cuts off the fraction, so 2.7 becomes 2. The request and the entered value get the same
      // whole number and can't differ by a fraction.
      const whole = Math.trunc(typed);
      onQuantity(product, whole);
      entered.enter(whole);
    };
    const remove = async () => {
      const isMeant = await askToRemove(`${product.product_name}\n${texts.delete_item}`, {
        yes: texts.yes_caps,
        no: texts.cancel_caps,
      });
      // A refusal leaves both the request and the entered value untouched.
      if (!isMeant) return;
      onDelete(product);
      // The row may outlast the deletion, as in the search results. Setting 0 here hides its
      // delete button.
      entered.enter(0);
    };
    // The copy puts QR_code where the row expects the remark, while the callbacks still get the
    // unchanged product. With NO_PLACE as location, no stock is shown at all. A missing stock
    // quantity shows as '-' in the danger colour, because neither 0 nor NaN is above 0.
    return (
      <ProductRow
        product={{ ...product, product_remark: product.QR_code }}
        fields={[PREF_SEARCH_PCODE, PREF_SEARCH_PNAME, PREF_SEARCH_PREMARK]}
        picture={productPicture(product, true)}
      >
        {location !== NO_PLACE &&
          stockOf(product, location).map(({ uniqueCode, wh_name, wh_code, available_st_qty, uom_name }) => (
            <View key={uniqueCode} style={[styles.row, styles.stock]}>
              <PlainText numberOfLines={1} style={styles.place}>
                {wh_name || wh_code}
              </PlainText>
              <PlainText
                style={[
                  styles.available,
                  { color: Number(available_st_qty) > 0 ? shade.good : shade.danger },
                ]}
              >
                {available_st_qty ? `${available_st_qty} ${uom_name ?? ''}` : '-'}
              </PlainText>
            </View>
          ))}
        <View style={styles.row}>
          <Stepper
            whole
            label={`${texts.qty} ${product.product_code}`}
            value={entered.value}
            min={1}
            onChange={change}
          />
          {entered.value > 0 && <Button kind="danger" icon="delete" text={texts.del_caps} onPress={remove} />}
        </View>
      </ProductRow>
    );
  },
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  stock: { paddingVertical: space.xs, borderTopWidth: StyleSheet.hairlineWidth, borderColor: shade.line },
  place: { ...type.small, flex: 1, color: shade.ink },
  available: { ...type.small, fontWeight: '700' },
});
