import { TextInput } from 'react-native';

/** Whether somebody is writing in a text field. */
export const isTyping = (): boolean => TextInput.State.currentlyFocusedInput() != null;
