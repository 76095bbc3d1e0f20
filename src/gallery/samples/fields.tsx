/*
 * Shows the text fields and the cart's option controls. The text fields start from `defaultValue`
 * or `preset` and need no `Stateful`, while the cart controls have a fixed state that a tap
 * doesn't change.
 */
import { View } from 'react-native';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { Label } from '@/widgets/Label';
import { SearchInput } from '@/widgets/SearchInput';
import { TextField } from '@/widgets/TextField';
import { CartInput } from '@/widgets/udf/CartInput';
import { CartMultiSelect } from '@/widgets/udf/CartMultiSelect';
import { CartSelect } from '@/widgets/udf/CartSelect';
import type { Samples } from '../Gallery';

const nothing = () => {};
/**
 * Spread into all three cart controls, so that they show the same option and can be compared.
 */
const option = { parentCode: 'drv', parentName: 'Driver', item: { name: 'Ali' }, index: 0 };

export const fields: Samples = {
  // Hint, error, several lines and read-only are shown one by one. The limits in the texts are
  // only words; nothing here checks the number.
  TextField: () => (
    <>
      <TextField label="Remark" placeholder="Anything to say" />
      <TextField label="Quantity" defaultValue="12" hint="At most 20" />
      <TextField label="Quantity" defaultValue="200" error="Only 20 are left" />
      <TextField label="Remark" multiline defaultValue={'First line\nSecond line'} />
      <TextField label="Number" editable={false} defaultValue="SO-1001" />
    </>
  ),
  // Each sample is mounted once per width, so with autofocus several fields would compete for the
  // focus and open the keyboard.
  SearchInput: () => (
    <>
      <SearchInput autoFocus={false} />
      <SearchInput autoFocus={false} preset="kopi" showLoading />
    </>
  ),
  Label: () => <Label fixed text="A label that shrinks until it fits its place" width={200} />,
  'CartInput, CartSelect, CartMultiSelect': () => (
    <View>
      <CartInput {...option} lang={currentLanguage.language()} onChange={nothing} />
      <CartSelect {...option} active onClick={nothing} />
      <CartMultiSelect {...option} active={false} onClick={nothing} />
    </View>
  ),
};
