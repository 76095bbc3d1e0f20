/*
 * Shows a product's available and ready stock in a small table with one line per warehouse. The
 * stock is read from the product and limited to the given warehouses, and a shared setting decides
 * whether figures or a placeholder appear. The same table serves rows and cards: a card gets fewer
 * columns, shorter names and at most two warehouses. Nothing is rendered if no warehouse is left.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLOR_SMOKE_WHITE } from '@/foundation/constants/colours';
import { shortened } from '@/foundation/helper/text';
import { ownTexts } from '@/foundation/texts/ownTexts';
import type { Product } from '@/storage/schema/tables';
import { PlainText } from '@/widgets/PlainText';
import { HIDDEN_STOCK } from '@/widgets/stock/StockBadge';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { useStockShown } from './useStockShown';
import { getQuantity, getWarehouseStock, type WarehouseStock } from './warehouseStock';

interface WarehouseStockTableProps {
  itemSource: Pick<Product, 'wh_stock'>;
  /** The default warehouse, which is highlighted. */
  warehouse: string;
  /** Warehouses to show. */
  invWarehouse: readonly string[];
  /**
   * For a card: leaves out the unit column and limits the number of lines.
   */
  isGridView?: boolean;
  /** Called for a tap that doesn't show or hide the figures. */
  onPress?: () => void;
}

const stockText = ownTexts({
  en: { more: '+@count more...' },
  zh: { more: '还有 @count 个仓库' },
});

/** Maximum number of warehouses on a card. */
const ON_CARD = 2;

/**
 * Null and 0 both become 0 here and get the quiet colour, while any other number, even a negative
 * one, gets the accent colour.
 */
const Quantity = ({ value, isShown }: { value: number | null; isShown: boolean }) => (
  <PlainText style={[styles.quantity, { color: Number(value) ? shade.accent : shade.quiet }]}>
    {isShown ? getQuantity(value) : HIDDEN_STOCK}
  </PlainText>
);

interface RowProps {
  stock: WarehouseStock;
  isDefault: boolean;
  isShown: boolean;
  isGridView: boolean;
}

/**
 * The columns must match the head of the table: a name of fixed share, two equal figures and,
 * outside cards, the unit. A missing warehouse name becomes an empty text before it is shortened
 * to 5 or 15.
 */
const StockRow = ({ stock, isDefault, isShown, isGridView }: RowProps) => (
  <View style={[styles.row, isDefault && styles.default]}>
    <PlainText numberOfLines={1} style={styles.name}>
      {shortened(stock.wh_name ?? '', isGridView ? 5 : 15)}
    </PlainText>
    <Quantity value={stock.available_st_qty} isShown={isShown} />
    <Quantity value={stock.ready_st_qty} isShown={isShown} />
    {!isGridView && (
      <PlainText numberOfLines={1} style={styles.unit}>
        {isShown ? stock.uom_name : HIDDEN_STOCK}
      </PlainText>
    )}
  </View>
);

/** A product's stock in each selected warehouse. */
export const WarehouseStockTable = memo(
  ({ itemSource, warehouse, invWarehouse, isGridView = false, onPress }: WarehouseStockTableProps) => {
    const texts = useTexts();
    const { isShown, toggle } = useStockShown();
    const stocks = getWarehouseStock(itemSource, invWarehouse);
    // Must stay below the hooks, because React needs them to run in the same order on every
    // render.
    if (stocks.length === 0) return null;
    // With 5 warehouses a card shows the first 2 and a line for the other 3. Outside cards both
    // lists are the same, so that line never appears.
    const shown = isGridView ? stocks.slice(0, ON_CARD) : stocks;
    const titleStyle = [styles.title, isGridView && styles.smallTitle];
    const table = (
      <>
        <View style={[styles.row, styles.head]}>
          <View style={styles.name} />
          <PlainText style={titleStyle}>{texts.avail_stock}</PlainText>
          <PlainText style={titleStyle}>{texts.ready_stock}</PlainText>
          {!isGridView && <View style={styles.unit} />}
        </View>
        {shown.map((stock) => (
          <StockRow
            key={stock.uniqueCode}
            stock={stock}
            isDefault={stock.wh_code === warehouse}
            isShown={isShown}
            isGridView={isGridView}
          />
        ))}
        {stocks.length > shown.length && (
          <PlainText style={styles.more}>
            {stockText('more', { count: stocks.length - shown.length })}
          </PlainText>
        )}
      </>
    );
    // Showing or hiding the figures takes precedence over the caller's handler. With neither, a
    // plain view is used, which leaves the tap to a touch area around the table, such as the
    // product row.
    const press = toggle ?? onPress;
    return press ? (
      <Touch onPress={press} style={styles.table}>
        {table}
      </Touch>
    ) : (
      <View style={styles.table}>{table}</View>
    );
  },
);

/**
 * Later styles in an array win, so the head loses the grey background of a row and the default
 * warehouse gets its own. The widths of name and unit apply to head and lines alike, which keeps
 * the columns aligned.
 */
const styles = StyleSheet.create({
  table: { marginTop: space.xs, borderRadius: corner.s, overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.xs,
    paddingVertical: 2,
    backgroundColor: COLOR_SMOKE_WHITE,
  },
  head: { borderBottomWidth: 1, borderBottomColor: shade.line, backgroundColor: 'transparent' },
  default: { backgroundColor: '#cfe4fc' },
  name: { width: '32%', fontSize: 14, color: shade.ink },
  title: { flex: 1, fontSize: 11, fontWeight: '600', textAlign: 'center', color: shade.quiet },
  smallTitle: { fontSize: 10 },
  quantity: { flex: 1, fontSize: 15, fontWeight: '600', textAlign: 'center' },
  unit: { width: 48, fontSize: 13, color: shade.quiet },
  more: { padding: space.xs, fontSize: 12, color: shade.quiet },
});
