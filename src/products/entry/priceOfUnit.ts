import { isSameUnit } from '@/storage/readers/units';
import { pricedFields } from '../pricing/calculators';
import { entryText } from './entryTexts';
import type { PricedEntry } from './pricedEntry';

/** Returns a warning if the price in the field belongs to another unit than the line's, otherwise "". */
export const priceOfUnit = (figures: PricedEntry, showsOther: boolean): string => {
  const { unitPrice, displayUnitPrice, priceUnit, defUOM } = figures;
  const { unit_price } = pricedFields(figures);
  const isRight = unitPrice === '' || priceUnit === '' || isSameUnit(priceUnit, defUOM);
  if (isRight || unit_price === 0 || unit_price === Number(displayUnitPrice)) return '';
  const text = entryText('price_of_unit', { price: unitPrice, unit: priceUnit });
  const isKnown = showsOther && Number(displayUnitPrice) > 0;
  return isKnown ? entryText('and_of_other', { text, unit: defUOM, price: displayUnitPrice }) : text;
};
