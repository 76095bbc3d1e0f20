/** Lets the screen update and handle input during long work. */
export const giveWay = (): Promise<void> => new Promise((resolve) => setTimeout(resolve));
