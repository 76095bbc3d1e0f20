/*
 * Renders a switch for each part of a row's details; the owner holds the state and learns of
 * changes through `onShow`.
 */
import { View } from 'react-native';
import { SwitchRow } from '@/widgets/SwitchRow';
import type { RowDetails } from './useRowDetails';

interface ShowOptionsProps {
  labels: Readonly<Record<keyof RowDetails, string>>;
  shown: RowDetails;
  onShow: (part: keyof RowDetails, isShown: boolean) => void;
}

/**
 * Sets the order of the switches. A new key of `RowDetails` gets no switch until it is added here.
 */
const PARTS = ['attendant', 'billing', 'shipping'] as const;

/** Switches for the details that the rows of a list show. */
export const ShowOptions = ({ labels, shown, onShow }: ShowOptionsProps) => (
  <View>
    {PARTS.map((part) => (
      <SwitchRow
        key={part}
        title={labels[part]}
        value={shown[part]}
        onChange={(isShown) => onShow(part, isShown)}
      />
    ))}
  </View>
);
