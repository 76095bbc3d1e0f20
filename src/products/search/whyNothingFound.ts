import { ownTexts } from '@/foundation/texts/ownTexts';
import { noMatch } from '@/widgets/noMatch';
import type { SearchSettings } from './searchSettings';

const say = ownTexts({
  en: {
    only_in_stock: 'Only products in stock at “@warehouse” are found.',
    no_warehouse: 'Only products in stock at your default warehouse are found, and none is set.',
  },
  zh: {
    only_in_stock: '只能找到“@warehouse”有库存的产品。',
    no_warehouse: '只能找到默认仓库有库存的产品，但您还没有设置默认仓库。',
  },
});

/** The advice for a search without results, and the office's filter by stock if it is on. */
export const whyNothingFound = (
  { onlyInStock, warehouse, warehouseName }: SearchSettings,
  advice = noMatch(),
): string => {
  if (!onlyInStock) return advice;
  const reason = warehouse ? say('only_in_stock', { warehouse: warehouseName }) : say('no_warehouse');
  return `${advice}\n${reason}`;
};
