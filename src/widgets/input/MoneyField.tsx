import type { ComponentProps } from 'react';
import { decimalPoints, fixed, withThousands } from '@/foundation/helper/numbers';
import { runtime } from '@/foundation/state/flags';
import { TextField } from '../TextField';

interface MoneyFieldProps
  extends Omit<ComponentProps<typeof TextField>, 'value' | 'defaultValue' | 'onChange' | 'onChangeText'> {
  value: number;
  onChange: (amount: number) => void;
}

/** Larger numbers can't represent every cent. */
const MOST_DIGITS = 12;

const moneyText = (amount: number): string =>
  amount === 0 ? '' : (runtime.currency ?? '') + withThousands(fixed(amount));

/** Reads all digits as one number of cents, ignoring separators. */
const typedMoney = (text: string): number =>
  Number(text.replace(/\D/g, '').replace(/^0+/, '').slice(0, MOST_DIGITS)) / 10 ** decimalPoints();

/** Digits enter from the right, as on a cash register: typing 1, 2, 5, 0 gives 12.50. */
export const MoneyField = ({ value, onChange, ...others }: MoneyFieldProps) => (
  <TextField
    selectTextOnFocus
    inputMode="numeric"
    format={(text) => moneyText(typedMoney(text))}
    {...others}
    value={moneyText(value)}
    onChangeText={(text) => onChange(typedMoney(text))}
  />
);
