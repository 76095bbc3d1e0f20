import type { RouteName, ScreenName, StackName, Stacks } from './routes';

/**
 * What each screen may be opened with. A screen that takes parameters declares them beside its component:
 *
 *     declare module '@/navigation/params' {
 *       interface ScreenParams {
 *         Cart: { order?: SavedHeader };
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: the screens fill it.
export interface ScreenParams {}

/** Screens without a declaration take no parameters. */
type ParamsOf<Screen> = Screen extends keyof ScreenParams ? ScreenParams[Screen] : undefined;

/** The screens that a route name leads to. Several stacks can contain the same name. */
type ScreensAt<Name extends RouteName> = {
  [Stack in StackName]: Name extends keyof Stacks[Stack]
    ? Stacks[Stack][Name] extends { screen: infer Screen }
      ? Screen
      : never
    : never;
}[StackName];

/** The route names that always lead to this screen. */
export type RouteTo<Screen extends ScreenName> = {
  [Name in RouteName]: [ScreensAt<Name>] extends [never]
    ? never
    : [ScreensAt<Name>] extends [Screen]
      ? Name
      : never;
}[RouteName];

/** The drawer routes and tabs that contain this route. */
export type StackWith<Name extends RouteName> = {
  [Stack in StackName]: Name extends keyof Stacks[Stack] ? Stack : never;
}[StackName];

type Arguments<Params> = Params extends undefined
  ? []
  : Params extends object
    ? Partial<Params> extends Params
      ? [params?: Params]
      : [params: Params]
    : never;

/** The arguments after the route name in `navigate`. A stack name takes no parameters. */
export type ParamsFor<Name extends RouteName> = [ScreensAt<Name>] extends [never]
  ? []
  : Arguments<ParamsOf<ScreensAt<Name>>>;
