import type { ComponentProps } from 'react';
import { decimalPoints, fixed, withThousands } from '@/foundation/helper/numbers';
import { runtime } from '@/foundation/state/flags';
import { TextField } from '../TextField';

interface MoneyFieldProps
  extends Omit<ComponentProps<typeof TextField>, 'value' | 'defaultValue' | 'onChange' | 'onChangeText'> {
  value: number;
  onChange: (amount: number) => void;
  /** Without the currency, where that stands beside the field. */
  noUnit?: boolean;
}

/** Beyond that a number no longer holds every cent. */
const MOST_DIGITS = 12;

const moneyText = (amount: number, unit = ''): string =>
  amount === 0 ? '' : unit + withThousands(fixed(amount));

/** The last digits are cents, whatever stands between them. */
const typedMoney = (text: string): number =>
  Number(text.replace(/\D/g, '').replace(/^0+/, '').slice(0, MOST_DIGITS)) / 10 ** decimalPoints();

/** Takes digits, which move in from the right as on a till: 1, 2, 5, 0 make 12.50. */
export const MoneyField = ({ value, onChange, noUnit = false, ...others }: MoneyFieldProps) => (
  <TextField
    selectTextOnFocus
    inputMode="numeric"
    {...others}
    value={moneyText(value, noUnit ? '' : runtime.currency)}
    onChangeText={(text) => onChange(typedMoney(text))}
  />
);
