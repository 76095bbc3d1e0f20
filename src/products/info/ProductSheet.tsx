/*
 * Builds the scrollable sheet of a product from one ProductInfo object: pictures, identity with
 * stock badges, unit prices, restock request, texts, special prices, warehouse stock and the time
 * of the last update. Flags and the rules of the current document type decide which parts appear,
 * and a section without content is left out together with its heading. The sheet fetches nothing
 * itself; only the restock request inside it talks to the server. Callers can replace the pictures
 * and two of the headings.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn, listOf } from '@/foundation/state/flags';
import type { ProductInfo } from '@/storage/readers/productPages';
import { FText } from '@/widgets/FText';
import { PlainText } from '@/widgets/PlainText';
import { AvailableStockBadge } from '@/widgets/stock/AvailableStockBadge';
import { ReadyStockBadge } from '@/widgets/stock/ReadyStockBadge';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { infoText } from './infoTexts';
import { ProductPictures } from './ProductPictures';
import { getProductUDFstring, getUomRateStr } from './productDetails';
import { RestockRequest } from './RestockRequest';
import { UnitPrices } from './UnitPrices';

/**
 * The heading role lets screen readers announce the title as a heading and move between sections.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View>
    <PlainText role="heading" style={styles.heading}>
      {title}
    </PlainText>
    <View style={styles.content}>{children}</View>
  </View>
);

/** The product's name, code and stock. */
const Identity = ({ info }: { info: ProductInfo }) => {
  // Holds the names of the stock figures to hide. The name "available" removes its badge outright,
  // whereas "ready" is overruled when app_so_qty is on, so that badge then shows even though it is
  // listed.
  const hidden = listOf(flags.app_toggle_qty);
  // If stock figures are hidden, the equivalents in other units must be hidden, too.
  const equivalents = isOn(flags.app_mirror_quantity)
    ? ''
    : getUomRateStr(info.product_current_quantity, info.normalPrice);
  // An empty result drops the line altogether, so no blank gap remains in the block.
  const details = getProductUDFstring(info.product_udf);
  return (
    <View style={styles.content}>
      <FText style={styles.strong}>{info.product_code}</FText>
      <FText style={styles.text}>{info.product_name}</FText>
      <View style={styles.badges}>
        {!hidden.includes('available') && <AvailableStockBadge quantity={info.product_available_quantity} />}
        {(!hidden.includes('ready') || isOn(flags.app_so_qty)) && (
          <ReadyStockBadge quantity={info.product_current_quantity} />
        )}
      </View>
      {equivalents !== '' && <PlainText style={styles.text}>{equivalents.trim()}</PlainText>}
      {details !== '' && <FText style={styles.text}>{details}</FText>}
    </View>
  );
};

/**
 * Shows one special price as up to five lines. Title and price are fixed, while discount, dates
 * and remark appear only when filled. The date line needs both ends: if either is an empty string,
 * the whole range is left out. A price of 5.00 for CTN from a quantity of 10 reads "5.00/CTN", a
 * bar, then the quantity label and 10.
 */
const PackagePrice = ({ price }: { price: ProductInfo['specialPrice'][number] }) => {
  const texts = useTexts();
  return (
    <View style={styles.entry}>
      <PlainText style={styles.strong}>{price.title}</PlainText>
      <PlainText style={styles.text}>
        {`${withoutSign(price.product_price)}/${price.uom_name ?? ''} | ${texts.qty}: ${price.quantity ?? ''}`}
      </PlainText>
      {price.mix_discount && (
        <PlainText style={styles.text}>{`${infoText('disc')}: ${price.mix_discount}`}</PlainText>
      )}
      {price.date_from !== '' && price.date_to !== '' && (
        <PlainText style={styles.dates}>{`${price.date_from} | ${price.date_to}`}</PlainText>
      )}
      {price.remark && <PlainText style={styles.text}>{price.remark}</PlainText>}
    </View>
  );
};

/**
 * Under app_mirror_quantity the exact number must not be seen, so the entry only says whether
 * there is stock, in the good or the bad colour. Otherwise it prints the quantity with its unit.
 * The name of the warehouse falls back to its code when empty.
 */
const WarehouseStock = ({ stock }: { stock: ProductInfo['wh_stock'][number] }) => {
  const { qty } = useTexts();
  // A missing quantity counts as 0, so it shows as no stock and not as unknown.
  const quantity = stock.available_st_qty ?? 0;
  // Negative quantities also count as no stock; only figures above 0 pass.
  const isThere = quantity > 0;
  return (
    <View style={styles.entry}>
      <PlainText style={styles.strong}>{stock.wh_name || stock.wh_code}</PlainText>
      {isOn(flags.app_mirror_quantity) ? (
        <PlainText style={[styles.text, isThere ? styles.good : styles.bad]}>
          {infoText(isThere ? 'available' : 'no_stock')}
        </PlainText>
      ) : (
        <PlainText style={styles.text}>{`${qty}: ${quantity} ${stock.uom_name ?? ''}`}</PlainText>
      )}
    </View>
  );
};

/**
 * Only info is required. The optional parts let another page reuse the sheet with its own pictures
 * and headings.
 */
interface ProductSheetProps {
  info: ProductInfo;
  /** Replaces the local pictures. */
  pictures?: ReactNode;
  /** With a title, prices of other customers are shown regardless of the company's setting. */
  titles?: { readonly prices?: string; readonly stock?: string };
}

/** All local data of a product. */
export const ProductSheet = ({ info, pictures, titles = {} }: ProductSheetProps) => {
  const texts = useTexts();
  // Read once on mount through the lazy initialiser, so the sheet keeps the same restrictions
  // while it is open, even if the current document type changes. Including "list_price" removes
  // the whole block of unit prices.
  const [restricted] = useState(() => rulesFor(currentDocumentType() ?? '').restrictions('add_product'));
  // Keeps the order of the prices, so the first priced unit is the first choice in the restock
  // request. A product without prices offers its search unit instead, which guarantees that the
  // request has one unit to select.
  const units = info.normalPrice.map(({ uom_name }) => uom_name ?? '');
  // Taps are handled while the keyboard is up, so the send button of the restock request works on
  // the first tap instead of only closing the keyboard. In the footer, the date is inserted
  // through a function because a plain replacement string would give special meaning to a dollar
  // sign.
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.sheet}>
      {pictures ?? <ProductPictures images={info.images} />}
      <Identity info={info} />
      {!restricted.includes('list_price') && (
        <View style={styles.content}>
          <UnitPrices normalPrice={info.normalPrice} />
        </View>
      )}
      {isOn(flags.app_po_request) && (
        <Section title={texts.restock_req}>
          <RestockRequest
            productCode={info.product_code}
            units={units.length > 0 ? units : [info.search_uom ?? '']}
          />
        </Section>
      )}
      {info.product_desc !== '' && (
        <Section title={texts.description}>
          <FText style={styles.text}>{info.product_desc}</FText>
        </Section>
      )}
      {info.product_remark && (
        <Section title={texts.remark}>
          <FText style={styles.text}>{info.product_remark}</FText>
        </Section>
      )}
      {info.specialPrice.length > 0 && (titles.prices || isOn(flags.prod_info_price_tag)) && (
        <Section title={titles.prices ?? texts.other_price}>
          {info.specialPrice.map((price) => (
            <PackagePrice key={JSON.stringify(price)} price={price} />
          ))}
        </Section>
      )}
      {info.wh_stock.length > 0 && (
        <Section title={titles.stock ?? texts.stock_inventory}>
          {info.wh_stock.map((stock) => (
            <WarehouseStock key={stock.uniqueCode} stock={stock} />
          ))}
        </Section>
      )}
      <PlainText style={styles.footer}>
        {texts.last_updated_on.replace('@date', () => info.updated_at)}
      </PlainText>
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  sheet: { gap: space.m, paddingVertical: space.m },
  heading: {
    ...type.small,
    fontWeight: '700',
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    color: shade.quiet,
    backgroundColor: shade.ground,
  },
  content: { gap: space.xs, paddingHorizontal: space.m, paddingTop: space.s },
  strong: { ...type.body, fontWeight: '700', color: shade.ink },
  text: { ...type.body, color: shade.ink },
  badges: { flexDirection: 'row', gap: space.s, paddingVertical: space.xs },
  entry: { paddingVertical: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  dates: { ...type.small, color: shade.accent },
  good: { color: shade.good },
  bad: { color: shade.danger },
  footer: {
    ...type.small,
    paddingHorizontal: space.m,
    fontStyle: 'italic',
    textAlign: 'right',
    color: shade.quiet,
  },
});
