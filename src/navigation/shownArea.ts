import { createContext } from 'react';

/** Whether the screen's area is shown. Screens with unsaved changes stay rendered while it isn't. */
export const IsShown = createContext(true);

/** Tells the frame whether the screen stays rendered while another area is shown. */
export const KeepScreen = createContext<(isKept: boolean) => void>(() => {});
