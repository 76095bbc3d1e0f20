import { type Ref, useEffect, useRef, useState } from 'react';
import {
  type BlurEvent,
  TextInput,
  type TextInputChangeEvent,
  type TextInputKeyPressEvent,
  type TextInputProps,
  type TextInputSubmitEditingEvent,
} from 'react-native';
import { type Burst, isScan, LONGEST_GAP, withKey } from '@/foundation/helper/scan';
import { plainFigure } from '@/foundation/helper/typedFigure';
import { device } from '@/platform/device';
import { useLatest } from '../useLatest';
import { expectRender, holdText, releaseText, whenRendered } from '../whenRendered';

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

/** When the system noted the event, which the app may handle later. */
const notedAt = (event: { timeStamp?: number } | object): number | undefined =>
  'timeStamp' in event ? event.timeStamp : undefined;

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
  const keyAt = useRef<number>(undefined);
  /** Runs until no key has come for a moment. */
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const passOn = useLatest((): void => {
    const text = waiting.current;
    if (text === undefined) return;
    hold(undefined);
    onChangeText(text);
    expectRender();
  });
  const hold = (text: string | undefined): void => {
    waiting.current = text;
    setTyped(text);
    if (text === undefined) releaseText(passOn);
    else holdText(passOn);
  };
  const rest = (): void => {
    timer.current = undefined;
    passOn();
  };
  /** A key may arrive after the timer, and still have been pressed in time. */
  const isInTime = (at = Number.POSITIVE_INFINITY): boolean =>
    timer.current !== undefined || at - (burst.current?.lastAt ?? 0) < LONGEST_GAP;
  const endsScan = ({ nativeEvent }: { nativeEvent: object }): boolean =>
    isScan(burst.current) && isInTime(notedAt(nativeEvent));
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      passOn();
    },
    [passOn],
  );

  const type = ({ nativeEvent }: TextInputChangeEvent): void => {
    const shown = waiting.current ?? value;
    // Browsers only tell when they handle the text, which may be late.
    const at = device.os === 'web' ? keyAt.current : notedAt(nativeEvent);
    keyAt.current = undefined;
    burst.current = withKey(isInTime(at) ? burst.current : undefined, shown, nativeEvent.text, at);
    clearTimeout(timer.current);
    timer.current = setTimeout(rest, LONGEST_GAP);
    if (isScan(burst.current)) {
      hold(undefined);
      // A touch may have passed on the first keys.
      if (value !== burst.current.before) onChangeText(burst.current.before);
      return;
    }
    const text = format(nativeEvent.text);
    // The limit isn't left to the system, since a full field would hide the rest of a scan.
    if (text.length <= Math.max(maxLength, shown.length)) hold(text);
  };

  const submit = useLatest((event: TextInputSubmitEditingEvent) => onSubmitEditing?.(event));
  const enter = (event: TextInputSubmitEditingEvent): void => {
    if (endsScan(event)) return;
    event.persist();
    whenRendered(() => submit(event));
  };
  const press = (event: TextInputKeyPressEvent): void => {
    if (device.os === 'web') keyAt.current = event.timeStamp;
    // Browsers would also leave the field.
    if (event.nativeEvent.key === 'Enter' && endsScan(event)) event.preventDefault();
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
