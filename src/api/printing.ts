import { decimalIfExists } from '@/foundation/helper/moneyTexts';
import type { Amount } from '@/foundation/helper/numbers';

/** Values and test prints of receipts. */

export { printDemoWithSize } from '@/output/printer/calibration';
export { check_if_currency, check_if_date, in_currency } from '@/output/printer/receiptValues';

export const in_decimal = (value: Amount): string => decimalIfExists(value);
