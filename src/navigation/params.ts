import type { RouteName, ScreenName, StackName, Stacks } from './routes';

/**
 * What each screen may be opened with. A screen that takes parameters declares them beside its component:
 *
 *     declare module '@/navigation/params' {
 *       interface ScreenParams {
 *         Cart: { order?: OrderListObj };
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: the screens fill it.
export interface ScreenParams {}

/** A screen that declares none takes none. */
type ParamsOf<Screen> = Screen extends keyof ScreenParams ? ScreenParams[Screen] : undefined;

/** The screens that a route name leads to; the same name may stand in several stacks. */
type ScreensAt<Name extends RouteName> = {
  [Stack in StackName]: Name extends keyof Stacks[Stack]
    ? Stacks[Stack][Name] extends { screen: infer Screen }
      ? Screen
      : never
    : never;
}[StackName];

/** The route names that all lead to this screen. */
export type RouteTo<Screen extends ScreenName> = {
  [Name in RouteName]: [ScreensAt<Name>] extends [never]
    ? never
    : [ScreensAt<Name>] extends [Screen]
      ? Name
      : never;
}[RouteName];

/** The drawer routes and tabs that have such a route. */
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

/** What follows a route name in a call that opens it. A bare stack takes no parameters. */
export type ParamsFor<Name extends RouteName> = [ScreensAt<Name>] extends [never]
  ? []
  : Arguments<ParamsOf<ScreensAt<Name>>>;
