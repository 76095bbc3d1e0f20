/*
 * Draws one option as a check button and reports a tap as a record with the option's name as its
 * value. It doesn't toggle itself: `active` comes from the parent, which gets the same record
 * whether the option was on or off.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { UDF_CHECK } from '@/foundation/constants/values';
import { CheckButton } from '@/widgets/CheckButton';
import { TOUCH } from '@/widgets/theme';
import type { ChoiceProps } from './CartSelect';
import { enteredOption } from './optionProps';

/** An option in a group that allows several. */
export const CartMultiSelect = memo((props: ChoiceProps) => (
  <CheckButton
    text={props.item.name}
    active={props.active}
    click={() => props.onClick(enteredOption(props, UDF_CHECK, props.item.name ?? '', props.priority))}
    style={[styles.row, props.style]}
  />
));

const styles = StyleSheet.create({ row: { minHeight: TOUCH } });
