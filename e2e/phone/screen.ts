/*
 * Stands in for the native side of React Native's Fabric renderer. The renderer creates and clones
 * views through the manager and hands over finished trees, which are kept by root, checked for
 * display errors and answered with the events that a real phone would send. User input goes the
 * other way: the key functions track focus and text, and dispatch events to the view's handle.
 * Events can only be sent once the renderer has registered its handler.
 */
import type { Os } from './device';
import { canShowPdf } from './native/pdfViewer';
import type { Foreign, World } from './world';

/** The phone's screen: the app's views with their approximate sizes, and checks for display errors. */

export const WINDOW = { width: 412, height: 915, scale: 2.625, fontScale: 1 };

/** Of the system bars. */
export const INSETS = { ios: { top: 59, bottom: 34 }, android: { top: 24, bottom: 48 } } as const;

/** Where an open keyboard is. */
export const KEYBOARD = { screenX: 0, screenY: WINDOW.height - 300, width: WINDOW.width, height: 300 };

/**
 * Views are treated as immutable once drawn: a change makes a new object with the same tag, so
 * compare tags and not objects.
 */
export interface View {
  readonly tag: number;
  readonly name: string;
  readonly props: Foreign;
  /** The renderer's handle for the view, used to dispatch events. */
  readonly handle: Foreign;
  readonly children: readonly View[];
}

export const isText = ({ name }: View): boolean => /Text$|Paragraph$/.test(name);
export const isField = ({ name }: View): boolean => /TextInput/.test(name);
export const isModal = ({ name }: View): boolean => name === 'ModalHostView' || name === 'RCTModalHostView';

/**
 * Only raw text nodes carry characters; every other view gives the joined text of its children.
 */
export const textOf = (view: View): string =>
  view.name === 'RCTRawText' ? view.props.text : view.children.map(textOf).join('');

/** Only the top screen of a stack is visible. */
export const seenIn = ({ name, children }: View): readonly View[] =>
  name === 'RNSScreenStack' ? children.slice(-1) : children.filter(({ props }) => props.activityState !== 0);

const isSeen = (views: readonly View[], tag: number): boolean =>
  views.some((view) => view.tag === tag || isSeen(seenIn(view), tag));

/** Open modals, without nested ones. */
const outerModals = (views: readonly View[]): View[] =>
  views.flatMap((view) => {
    // An open modal ends the search, so modals inside it aren't counted. A hidden one is left out
    // with all its content.
    if (!isModal(view)) return outerModals(view.children);
    return view.props.visible === false ? [] : [view];
  });

const fills = ({ position, top, bottom }: Foreign): boolean =>
  position === 'absolute' && top === 0 && bottom === 0;

/**
 * There is no layout engine, so sizes are guessed from the props. Widths that aren't numbers count
 * as the full 412, things that grow or scroll get 915 - 150 = 765 in height, and the rest gets 48.
 */
const sizeOf = ({ name, props }: View): { width: number; height: number } => ({
  width: typeof props.width === 'number' ? props.width : WINDOW.width,
  height:
    typeof props.height === 'number'
      ? props.height
      : props.flex || fills(props) || /ScrollView/.test(name)
        ? WINDOW.height - 150
        : 48,
});

const SIZE = /^((min|max)?(width|height)|top|left|right|bottom|(margin|padding)\w*|flexBasis|gap|fontSize)$/i;

/**
 * Lets "auto", "50%" and "12" pass, but reports "12px" for a size, and NaN for any prop.
 */
const wrongSizes = ({ name, props }: View): string[] =>
  Object.entries(props)
    .filter(
      ([key, value]) =>
        Number.isNaN(value) ||
        (SIZE.test(key) && typeof value === 'string' && !/^(auto|-?[\d.]+%?)$/.test(value)),
    )
    .map(([key, value]) => `${name} has the ${key} ${value}`);

export const openScreen = ({ g, adopt, thread }: World, os: Os, fault: (text: string) => void) => {
  let send: Foreign;
  const roots = new Map<number, readonly View[]>();
  // Handles of views that have already had their first events.
  const shown = new WeakSet<object>();
  let lastDrawn = 0;

  const moveKeyboard = (change: 'Show' | 'Hide'): void => {
    // iPhones announce a keyboard move before and after it, Android only afterwards.
    for (const time of os === 'ios' ? ['Will', 'Did'] : ['Did']) {
      g.__rctDeviceEventEmitter?.emit(`keyboard${time}${change}`, adopt({ endCoordinates: KEYBOARD }));
    }
  };

  const tell = (view: View, event: string, data: object = {}): void => {
    const happened = adopt({ target: view.tag, timeStamp: performance.now(), ...data });
    thread.do(() => send(view.handle, event, happened), true);
  };

  /** A changed view is a new object with the same tag. */
  const latest = new Map<number, View>();

  let focused: View | undefined;
  /** Whether the next key replaces the whole text. */
  let isSelected = false;
  /** Text changes are numbered. The app's own text only shows once the app has seen the last change. */
  let typed = { tag: 0, text: '', count: 0 };
  const textIn = ({ tag }: View): string => {
    // If the user has made change 5 but the app has only answered change 4, the typed text counts.
    // Once the app reports 5, its own text does, even if it has altered the input.
    const { text = '', mostRecentEventCount = 0 } = latest.get(tag)?.props ?? {};
    return tag === typed.tag && mostRecentEventCount < typed.count ? typed.text : text;
  };

  const leave = (): void => {
    if (!focused) return;
    const left = focused;
    // Cleared before the events go out, because they can make the app draw again, and that must
    // not leave the same field twice.
    focused = undefined;
    tell(left, 'topEndEditing', { text: textIn(left) });
    tell(left, 'topBlur');
    thread.do(() => moveKeyboard('Hide'), true);
  };
  /** Pressing a button doesn't leave a field; only another field, the app and Enter do. */
  const focus = (field: View): void => {
    // The field may be a newer clone, so only the tag tells whether it already has the focus.
    if (focused?.tag === field.tag) return;
    leave();
    focused = field;
    isSelected = Boolean(field.props.selectTextOnFocus);
    tell(field, 'topFocus');
    thread.do(() => moveKeyboard('Show'), true);
  };
  const edit = (field: View, text: string): void => {
    focus(field);
    isSelected = false;
    // Has to be stored before the event, whose handling may already read the text. The count goes
    // on rising across fields, so an old answer can't look new.
    typed = { tag: field.tag, text, count: typed.count + 1 };
    tell(field, 'topChange', { text, eventCount: typed.count });
  };
  const pressEnter = (field: View): void => {
    tell(field, 'topKeyPress', { key: 'Enter' });
    tell(field, 'topSubmitEditing', { text: textIn(field) });
    if (field.props.submitBehavior === 'blurAndSubmit') leave();
  };

  // All views pass through here, new or cloned, so each version is checked and the latest one can
  // be found by its tag.
  const make = (view: View): View => {
    for (const wrong of wrongSizes(view)) fault(wrong);
    latest.set(view.tag, view);
    return view;
  };
  // New props are laid over the old ones, so the renderer only needs to pass what has changed.
  // Null keeps them all.
  const clone = (view: View, props: Foreign, children = view.children): View => {
    const cloned = make({ ...view, props: props ? { ...view.props, ...props } : view.props, children });
    // The app keeps the content of a closing modal until iPhones report that it is gone.
    const isClosing = isModal(view) && view.props.visible !== false && cloned.props.visible === false;
    if (isClosing && os === 'ios') g.setTimeout(() => tell(cloned, 'topDismiss'));
    return cloned;
  };

  /** Events that native code sends when a view appears. */
  const show = (view: View, isInText: boolean, isInModal = false): void => {
    const { name, props, handle } = view;
    if (name === 'RCTRawText' && !isInText) fault(`"${props.text}" stands outside of a text`);
    // React switches between two handles for the same view, so either of them marks it as already
    // shown. Otherwise, updates would repeat the layout and focus events.
    if (!shown.has(handle) && !shown.has(handle.alternate ?? handle)) {
      shown.add(handle);
      if (props.onLayout) {
        // Like the other first events, it is sent later, because the renderer is still in the
        // middle of its commit here.
        g.setTimeout(() => tell(view, 'topLayout', { layout: { x: 0, y: 0, ...sizeOf(view) } }));
      }
      // Android opens no keyboard for fields that appear together with their window.
      if (isField(view) && props.autoFocus && !(isInModal && os === 'android')) {
        g.setTimeout(() => focus(view));
      }
      if (/ImageView$/.test(name)) g.setTimeout(() => tell(view, 'topLoad', { source: sizeOf(view) }));
      if (name === 'RNPdfRendererView' && !canShowPdf(os, props.params.source, fault)) {
        g.setTimeout(() => tell(view, 'topError'));
      }
      if (name === 'RNCSafeAreaProvider') {
        const insets = { left: 0, right: 0, ...INSETS[os] };
        const frame = { x: 0, y: 0, width: WINDOW.width, height: WINDOW.height };
        g.setTimeout(() => tell(view, 'topInsetsChange', { insets, frame }));
      }
    }
    for (const child of view.children) show(child, isInText || isText(view), isInModal || isModal(view));
  };

  const measure = (view: View, report: (...sizes: number[]) => void): void => {
    const { width, height } = sizeOf(view);
    // The renderer expects x, y, width, height and the position on the page; all positions are 0.
    g.setTimeout(() => report(0, 0, width, height, 0, 0));
  };

  const manager = {
    createNode: (tag: number, name: string, _root: number, props: Foreign, handle: Foreign): View =>
      make({ tag, name, props: props ?? {}, handle, children: [] }),
    cloneNode: (view: View) => clone(view, null),
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => clone(view, null, children),
    cloneNodeWithNewProps: clone,
    // With two arguments, the children come first and then the props. A single argument is the
    // props, and the view ends up without children.
    cloneNodeWithNewChildrenAndProps: (view: View, ...[first, second]: Foreign[]) =>
      second ? clone(view, second, first) : clone(view, first, []),
    createChildSet: () => [],
    appendChild: (parent: { children: readonly View[] }, child: View) => {
      // Makes a new list instead of pushing, because a clone can share its list with the view it
      // came from, which may still be on the screen.
      parent.children = [...parent.children, child];
      return parent;
    },
    appendChildToSet: (set: View[], child: View) => set.push(child),
    completeRoot: (root: number, views: readonly View[]) => {
      roots.set(root, views);
      lastDrawn = performance.now();
      for (const view of views) show(view, false);
      // A focused field that was removed or covered by another screen loses its focus, and the
      // keyboard closes.
      if (focused && !isSeen(views, focused.tag)) leave();
      if (os === 'ios' && outerModals(views).length > 1) fault('A second modal opens beside an open one');
    },
    registerEventHandler: (handler: Foreign) => {
      send = handler;
    },
    measure,
    measureInWindow: measure,
    measureLayout: (view: View, _other: View, _fail: unknown, report: () => void) => measure(view, report),
    dispatchCommand: (view: View, command: string) => {
      if (command === 'focus') g.setTimeout(() => focus(view));
      // Checked when the timer fires, so a late blur can't take the focus from another field.
      if (command === 'blur') g.setTimeout(() => focused?.tag === view.tag && leave());
    },
    // Changes the latest version in place, without a new drawing.
    setNativeProps: ({ tag }: View, props: object) => Object.assign(latest.get(tag)?.props ?? {}, props),
    configureNextLayoutAnimation: () => {},
    sendAccessibilityEvent: () => {},
    setIsJSResponder: () => {},
    findShadowNodeByTag_DEPRECATED: () => null,
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 2,
  };
  // Not adopted, because the renderer must get back the same view objects.
  g.nativeFabricUIManager = manager;
  g.__nativeComponentRegistry__hasComponent = () => true;
  g.RN$LegacyInterop_UIManager_getConstants = () => new g.Object();
  g.RN$LegacyInterop_UIManager_getConstantsForViewManager = () => null;
  g.RN$LegacyInterop_UIManager_getDefaultEventTypes = () => new g.Object();

  const { setNativeProps } = manager;
  return {
    tell,
    /** What the user does in a field. */
    keys: {
      focus,
      edit,
      pressEnter,
      type: (field: View, key: string): void => {
        focus(field);
        // Focusing must come first, as it decides whether the text is selected. With "abc"
        // selected, x gives "x", and y after it gives "xy".
        edit(field, isSelected ? key : textIn(field) + key);
      },
    },
    views: (): readonly View[] => [...roots.values()].flat(),
    /** The time in ms since the last change. */
    still: (): number => performance.now() - lastDrawn,
    /** The same for refs that use the DOM-like interface. */
    elements: {
      measure,
      measureInWindow: measure,
      setNativeProps,
      linkRootNode: (tag: number, handle: Foreign): View => ({
        tag,
        name: 'Root',
        props: {},
        handle,
        children: [],
      }),
      getBoundingClientRect: (view: View) => [0, 0, sizeOf(view).width, sizeOf(view).height],
      getParentNode: () => null,
      isConnected: () => true,
    },
  };
};
