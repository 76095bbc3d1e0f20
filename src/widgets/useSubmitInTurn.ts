import type { TextInputSubmitEditingEvent } from 'react-native';
import { beginTurn, inTurn } from './inTurn';
import { useLatest } from './useLatest';

/** For a field's `onSubmitEditing`. A busy phone may hand over the last letters together with Enter. */
export const useSubmitInTurn = (onSubmit?: (event: TextInputSubmitEditingEvent) => void) => {
  const submit = useLatest((event: TextInputSubmitEditingEvent) => onSubmit?.(event));
  return (event: TextInputSubmitEditingEvent): void => {
    event.persist();
    beginTurn();
    inTurn(() => submit(event));
  };
};
