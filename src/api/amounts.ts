import { shownAmount } from '@/foundation/helper/moneyTexts';
import type { Amount } from '@/foundation/helper/numbers';

export { withoutSign as mask } from '@/foundation/helper/moneyTexts';

export const ifNegative = (value: Amount, noUnit = true): string => shownAmount(value, noUnit);
