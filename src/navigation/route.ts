import type { FrameText } from './frameTexts';

/** Types for the route table. */

export interface Route<Screen extends string = string> {
  /** The component's name; `screens.ts` contains its import. */
  readonly screen: Screen;
  /**
   * `menu` shows the menu button even where the default is a back button. `bare` hides the header, as the
   * screen has its own top bar.
   */
  readonly header?: 'menu' | 'bare';
  /** Shown until the screen sets its own title. */
  readonly title?: FrameText;
  /** The parameter with the id of the shown record. Each record then opens in a screen of its own. */
  readonly record?: string;
}

/** Routes by name. The first one is the initial screen and has the menu button. */
export type Stack<Screen extends string = string> = Readonly<Record<string, Route<Screen>>>;

const pageWith =
  (header?: Route['header']) =>
  <Screen extends string>(screen: Screen, title?: FrameText): Route<Screen> => ({ screen, header, title });

export const page = pageWith();
export const menuPage = pageWith('menu');
export const barePage = pageWith('bare');
