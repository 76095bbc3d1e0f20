import { createContext } from 'react';

/** Tells the frame whether the screen stays rendered while another area is shown. */
export const KeepScreen = createContext<(isKept: boolean) => void>(() => {});
