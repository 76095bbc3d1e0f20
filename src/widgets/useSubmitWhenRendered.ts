import type { TextInputSubmitEditingEvent } from 'react-native';
import { useLatest } from './useLatest';
import { expectRender, whenRendered } from './whenRendered';

/** For a field's `onSubmitEditing`. A busy phone may hand over the last letters together with Enter. */
export const useSubmitWhenRendered = (onSubmit?: (event: TextInputSubmitEditingEvent) => void) => {
  const submit = useLatest((event: TextInputSubmitEditingEvent) => onSubmit?.(event));
  return (event: TextInputSubmitEditingEvent): void => {
    event.persist();
    expectRender();
    whenRendered(() => submit(event));
  };
};
