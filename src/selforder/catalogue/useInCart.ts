import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { useStored } from '@/storage/useStored';

/** The quantities in the cart by product code, such as "2CTN, 5PCS". Read once for the whole list. */
export const useInCart = (): Readonly<Record<string, string>> =>
  useStored((db) => {
    const texts: Record<string, string> = {};
    for (const { product_code, quantity, unit_uom } of customerOrder(db).lines()) {
      const code = product_code ?? '';
      texts[code] = [texts[code], `${quantity}${unit_uom ?? ''}`].filter(Boolean).join(', ');
    }
    return texts;
  }) ?? {};
