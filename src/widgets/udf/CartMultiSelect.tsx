import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { UDF_CHECK } from '@/foundation/constants/values';
import { CheckButton } from '@/widgets/CheckButton';
import { TOUCH } from '@/widgets/theme';
import type { ChoiceProps } from './CartSelect';
import { enteredOption } from './option';

/** One option of a group of which several can be ticked. */
export const CartMultiSelect = memo((props: ChoiceProps) => (
  <CheckButton
    text={props.item.name}
    active={props.active}
    click={() => props.onClick(enteredOption(props, UDF_CHECK, props.item.name ?? '', props.priority))}
    style={[styles.row, props.style]}
  />
));

const styles = StyleSheet.create({ row: { minHeight: TOUCH } });
