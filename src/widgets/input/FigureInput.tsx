import { type Ref, useEffect, useRef, useState } from 'react';
import {
  type BlurEvent,
  TextInput,
  type TextInputChangeEvent,
  type TextInputKeyPressEvent,
  type TextInputProps,
  type TextInputSubmitEditingEvent,
} from 'react-native';
import { type Burst, endsScan, isScan, LONGEST_GAP, withKey } from '@/foundation/helper/scan';
import { plainFigure } from '@/foundation/helper/typedFigure';
import { device } from '@/platform/device';
import { useLatest } from '../useLatest';

/** The keyboard that has a decimal point, whatever the region. */
const figureKeyboard = ({ web: 'decimal-pad', ios: 'numbers-and-punctuation', android: 'numeric' } as const)[
  device.os
];

export interface FigureInputProps extends Omit<TextInputProps, 'value' | 'onChange' | 'onChangeText'> {
  value: string;
  onChangeText: (text: string) => void;
  /** How the typed text is shown until it is passed on. */
  format?: (text: string) => string;
  ref?: Ref<TextInput>;
}

/**
 * The input of all fields for quantities, prices and percentages. It passes the text on only when the next key
 * doesn't follow at once, so a scanned barcode changes nothing, not even for a moment.
 */
export const FigureInput = ({
  value,
  onChangeText,
  format = plainFigure,
  maxLength = Number.POSITIVE_INFINITY,
  onSubmitEditing,
  onBlur,
  ...others
}: FigureInputProps) => {
  const [typed, setTyped] = useState<string>();
  const waiting = useRef<string>(undefined);
  const burst = useRef<Burst>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const hold = (text: string | undefined): void => {
    waiting.current = text;
    setTyped(text);
    clearTimeout(timer.current);
  };
  const passOn = useLatest((): void => {
    const text = waiting.current;
    hold(undefined);
    if (text !== undefined) onChangeText(text);
  });

  const type = ({ nativeEvent, timeStamp }: TextInputChangeEvent): void => {
    const shown = waiting.current ?? value;
    burst.current = withKey(burst.current, timeStamp, shown);
    if (isScan(burst.current)) {
      hold(undefined);
      // On a busy phone, the first keys may have been passed on already.
      if (value !== burst.current.before) onChangeText(burst.current.before);
      return;
    }
    const text = format(nativeEvent.text);
    // The limit isn't left to the system, since a full field would hide the rest of a scan.
    if (text.length > Math.max(maxLength, shown.length)) return;
    hold(text);
    timer.current = setTimeout(passOn, LONGEST_GAP);
  };

  const submit = useLatest((event: TextInputSubmitEditingEvent) => onSubmitEditing?.(event));
  const enter = (event: TextInputSubmitEditingEvent): void => {
    if (endsScan(burst.current, event.timeStamp)) return;
    const isHeld = waiting.current !== undefined;
    passOn();
    // The form must have rendered with the new text.
    if (isHeld) setTimeout(() => submit(event));
    else submit(event);
  };
  /** Browsers would also leave the field. */
  const press = (event: TextInputKeyPressEvent): void => {
    if (event.nativeEvent.key === 'Enter' && endsScan(burst.current, event.timeStamp)) event.preventDefault();
  };
  const leave = (event: BlurEvent): void => {
    passOn();
    onBlur?.(event);
  };

  return (
    <TextInput
      allowFontScaling={false}
      keyboardType={figureKeyboard}
      {...others}
      value={typed ?? value}
      onChange={type}
      onKeyPress={press}
      onSubmitEditing={enter}
      onBlur={leave}
    />
  );
};
