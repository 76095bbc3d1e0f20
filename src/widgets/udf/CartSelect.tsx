/*
 * Draws one option as a radio button and defines the props that the check button shares. A tap
 * reports the option's name as the value, and the parent has to deactivate the others in the
 * group, since no button knows its neighbours.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { UdfFields } from '@/documents/fields/udf';
import { UDF_SELECT } from '@/foundation/constants/values';
import { RadioButton } from '@/widgets/RadioButton';
import { TOUCH } from '@/widgets/theme';
import { enteredOption, type OptionProps } from './optionProps';

export interface ChoiceProps extends OptionProps {
  active: boolean;
  /**
   * Should keep its identity between renders, as `memo` compares props shallowly and a new
   * function renders the option again.
   */
  onClick: (entered: UdfFields) => void;
  /** Whether the group is required. */
  priority?: UdfFields['required'];
  style?: StyleProp<ViewStyle>;
}

/** An option in a group that allows only one. */
export const CartSelect = memo((props: ChoiceProps) => (
  <RadioButton
    text={props.item.name}
    active={props.active}
    click={() => props.onClick(enteredOption(props, UDF_SELECT, props.item.name ?? '', props.priority))}
    style={[styles.row, props.style]}
  />
));

/**
 * Comes before the caller's `style` in the array, so that one can override the minimum height.
 */
const styles = StyleSheet.create({ row: { minHeight: TOUCH } });
