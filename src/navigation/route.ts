import type { FrameText } from './frameTexts';

/** What the route table is made of. */

export interface Route<Screen extends string = string> {
  /** The component that it shows; `screens.ts` tells where that is. */
  readonly screen: Screen;
  /**
   * `menu`: the menu button even where the header would have a back button. `bare`: no header, the
   * screen draws its own top bar.
   */
  readonly header?: 'menu' | 'bare';
  /** Until the screen sets its own. */
  readonly title?: FrameText;
}

/** Its routes by name; it starts at the first one, which has the menu button. */
export type Stack<Screen extends string = string> = Readonly<Record<string, Route<Screen>>>;

const pageWith =
  (header?: Route['header']) =>
  <Screen extends string>(screen: Screen, title?: FrameText): Route<Screen> => ({ screen, header, title });

export const page = pageWith();
export const menuPage = pageWith('menu');
export const barePage = pageWith('bare');
