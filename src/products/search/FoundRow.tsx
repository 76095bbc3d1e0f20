/*
 * Maps one found product onto the general product row, adding a promotion badge, stock, prices
 * and, depending on the warehouse, a stock table. Pressing the row or its table reports the same
 * product through onClick, while the picture reports it through onPreview.
 */
import { PREF_SEARCH_PNAME } from '@/foundation/constants/preferenceValues';
import { ProductRow } from '../ProductRow';
import { PriceFigures, StockFigures } from './ProductFigures';
import type { ProductItemProps } from './ProductSearchStockItem';
import { PromoBadge } from './PromoBadge';
import { productPicture } from './productPicture';
import { WarehouseStockTable } from './WarehouseStockTable';

/** A search result as a row, with the searched fields, prices and stock. */
export const FoundRow = (props: ProductItemProps) => {
  // `warehouse` has three cases: a name shows only the table, an empty string only the general
  // stock figures, and undefined shows both. A truthiness test in place of `!== ''` would lose the
  // last case.
  const { itemSource: product, searchFields, warehouse, invWarehouse } = props;
  return (
    <ProductRow
      product={product}
      fields={searchFields.length > 0 ? searchFields : [PREF_SEARCH_PNAME]}
      words={props.searchKeywords}
      marked={props.highlightItem}
      picture={props.showImage ? (productPicture(product, props.hasInternet) ?? '') : undefined}
      onPicture={() => props.onPreview(product)}
      badge={<PromoBadge text={product.product_promo} />}
      stock={
        <>
          {!warehouse && <StockFigures product={product} />}
          {props.hasPrices !== false && <PriceFigures {...props} product={product} hasUnit />}
        </>
      }
      onPress={() => props.onClick(product)}
      style={props.containerStyle}
    >
      {warehouse !== '' && (
        <WarehouseStockTable
          itemSource={product}
          warehouse={warehouse}
          invWarehouse={invWarehouse}
          onPress={() => props.onClick(product)}
        />
      )}
    </ProductRow>
  );
};
