/*
 * Connects the product form to the company's database. The product's prices and the first entry
 * are read once, when the page mounts; the favourite mark, the cart count and the quantity in
 * other lines come from `useStored`. Changes replace the entry with the result of a function from
 * `productEntry`, and total and limits are derived from it at each render, so they can't disagree
 * with the form. The cart itself changes only in `save` and `remove`.
 */
import { useState } from 'react';
import { customerOrder, orderedAmount } from '@/documents/selfOrder/customerOrder';
import { smallestUnits } from '@/documents/selfOrder/stock';
import { stripHTML } from '@/foundation/helper/html';
import { stripUnwantedString } from '@/foundation/helper/text';
import { askToRemove, tell } from '@/foundation/messages';
import { insertFavoriteItem } from '@/storage/access/deviceWritersProducts';
import { companyDB } from '@/storage/files/companyDB';
import { activeCustomerCode } from '@/storage/files/companyList';
import { selfOrderInfo } from '@/storage/readers/productPages';
import { isFavourite } from '@/storage/readers/selfOrder';
import { useStored } from '@/storage/useStored';
import type { CatalogueProduct } from './catalogueProduct';
import {
  entryOfLine,
  limitsOf,
  newEntry,
  type Offer,
  type ProductEntry,
  withOffer,
  withoutOffer,
  withUnit,
} from './productEntry';
import { productText } from './productTexts';

/** The form state of a product, for a new line or an existing one. */
export const useProductPage = (product: CatalogueProduct, lineId: number | undefined, onDone: () => void) => {
  const { product_code, product_name } = product;
  const [info] = useState(() => selfOrderInfo(companyDB(), product));
  // Runs once and needs `info`, so it must follow it. A line that isn't found gives a default
  // entry.
  const [entry, setEntry] = useState<ProductEntry>(() => {
    const line = lineId === undefined ? undefined : customerOrder(companyDB()).line(lineId);
    return line ? entryOfLine(info, line) : newEntry(info);
  });
  const stored = useStored((db) => {
    const order = customerOrder(db);
    // The edited line is left out because its quantity is already in the form. With a limit of 48
    // pieces and one carton of 24 in this line, counting it would leave only 24.
    const others = order
      .lines()
      .filter((line) => line.product_code === product_code && line.cart_id !== lineId);
    return {
      isFavourite: isFavourite(db, product_code),
      cartCount: order.count(),
      inCart: smallestUnits(db, product_code, others),
    };
  });
  const product_desc = stripHTML(product.product_desc);
  const product_remark = stripUnwantedString(product.product_remark);

  const save = async (): Promise<void> => {
    const { unit: unit_uom, price: unit_price, quantity, note: salesperson_remark } = entry;
    const texts = { product_code, product_name, product_desc, product_remark, salesperson_remark };
    const offer_quantity = entry.offer ? entry.offer.quantity : 0;
    const goods = { ...texts, unit_uom, unit_price, quantity, offer_quantity };
    // If nothing was saved, the page stays open with the entry intact.
    const isSaved = customerOrder(companyDB()).put(goods, lineId);
    if (isSaved) onDone();
    else await tell(productText('not_added'));
  };

  const remove = async (): Promise<void> => {
    const buttons = { yes: productText('delete'), no: productText('no') };
    const isSure = await askToRemove(productText('delete_ask'), buttons);
    if (!isSure || lineId === undefined) return;
    customerOrder(companyDB()).remove(lineId);
    onDone();
  };

  // Until there is a stored answer, the cart counts as empty and the product as no favourite.
  return {
    info,
    entry,
    texts: { product_desc, product_remark },
    total: orderedAmount(entry.quantity, entry.price),
    limits: limitsOf(entry, product, activeCustomerCode(), stored?.inCart ?? 0),
    isFavourite: stored?.isFavourite ?? false,
    cartCount: stored?.cartCount ?? 0,
    // The type admits only quantity and note: unit, rate and price belong together and change
    // through the functions below.
    change: (changed: Partial<Pick<ProductEntry, 'quantity' | 'note'>>) =>
      setEntry((before) => ({ ...before, ...changed })),
    // Keeps the quantity as a number: 3 cartons become 3 pieces.
    chooseUnit: (name: string) => setEntry(withUnit(entry, info, name)),
    applyOffer: (offer: Offer) => setEntry(withOffer(entry, info, offer)),
    clearOffer: () => setEntry(withoutOffer(entry, info)),
    toggleFavourite: async (): Promise<void> => {
      const answer = await insertFavoriteItem({ product_code });
      if (answer !== '1') await tell(productText('not_favourite'));
    },
    save,
    remove,
  };
};
