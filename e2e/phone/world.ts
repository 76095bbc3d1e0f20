/*
 * Builds a separate JavaScript context with node:vm, takes some built-ins out of it, installs
 * Expo's classes and the host functions as globals, and then runs script files in it. Values made
 * in this process pass through one converter, which rebuilds them with the context's own
 * constructors. Timers start in Node, but their work is handed to the thread opened here. A single
 * running flag, cleared when the world ends, cuts off both timers and promises that are still
 * waiting.
 */
import { readFileSync } from 'node:fs';
import vm from 'node:vm';
import { openThread } from './thread';

/** The app's own JavaScript context, with the features of the phone's engine and none of Node's. */

// biome-ignore lint/suspicious/noExplicitAny: the compiled app and its native modules have no types
export type Foreign = any;

export type World = ReturnType<typeof openWorld>;

/** Language features that Node has and Hermes lacks. */
const LACKS = [
  'Array.prototype.toSorted',
  ...['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'].map(
    (name) => `Intl.${name}`,
  ),
  'SharedArrayBuffer',
  'Atomics',
  'WebAssembly',
];

/** The classes provided by Expo's native code. */
const EXPO_CLASSES = `(() => {
  class EventEmitter {
    constructor(object) { if (object) return object; }
    addListener(name, listener) {
      const listeners = ((this.listeners ??= {})[name] ??= new Set());
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    }
    removeListener(name, listener) { this.listeners?.[name]?.delete(listener); }
    removeAllListeners(name) { this.listeners?.[name]?.clear(); }
    emit(name, ...args) { for (const one of [...(this.listeners?.[name] ?? [])]) one.call(this, ...args); }
    listenerCount(name) { return this.listeners?.[name]?.size ?? 0; }
  }
  class SharedObject extends EventEmitter { release() {} }
  class SharedRef extends SharedObject {}
  class NativeModule extends EventEmitter {}
  globalThis.expo = { EventEmitter, SharedObject, SharedRef, NativeModule };
})()`;

export const openWorld = (log: (level: number, text: string) => void) => {
  const context = vm.createContext({});
  const inside = (code: string): Foreign => vm.runInContext(code, context);
  const g = inside('globalThis');

  const adoptMethods = (prototype: Foreign): void => {
    for (const [name, property] of Object.entries(Object.getOwnPropertyDescriptors(prototype))) {
      // A prototype's constructor is the class itself, so adopting it would come back to this same
      // prototype and recurse without end.
      if (name === 'constructor') continue;
      const { value, get } = property as PropertyDescriptor;
      if (value) prototype[name] = adopt(value);
      if (get) Object.defineProperty(prototype, name, { ...property, get: adopt(get) });
    }
  };

  /**
   * Converts a value of this process for the app's context, where checks such as `instanceof Array` would
   * otherwise fail.
   */
  const adopt = (value: Foreign): Foreign => {
    if (value instanceof Error) return Object.assign(new g.Error(value.message), value);
    if (value instanceof Promise) {
      // A promise that settles after the end stays pending in the app, so none of its
      // continuations run.
      return new g.Promise((resolve: Foreign, reject: Foreign) =>
        value.then(
          (result) => isRunning && resolve(adopt(result)),
          (error) => isRunning && reject(adopt(error)),
        ),
      );
    }
    if (value instanceof Uint8Array) return new g.Uint8Array(value);
    if (Array.isArray(value)) return g.Array.from(value, adopt);
    // Must come before the function check, because a class is a function too. The wrapper made
    // there calls `apply`, which throws for a class, and could not be extended or constructed.
    if (value?.prototype instanceof g.expo.SharedObject) {
      adoptMethods(value.prototype);
      return value;
    }
    if (value instanceof Function) {
      // Arguments go through unchanged, and only the result or the error is converted. `this` is
      // passed on, so wrapped methods and getters still work on their instance.
      return function (this: unknown, ...args: unknown[]) {
        try {
          return adopt(value.apply(this, args));
        } catch (error) {
          throw adopt(error);
        }
      };
    }
    // Primitives, class instances and objects that already belong to the context are returned as
    // they are. Only plain objects of this process are rebuilt, part by part.
    if (!value || Object.getPrototypeOf(value) !== Object.prototype) return value;
    const own = new g.Object();
    for (const [name, part] of Object.entries(value)) own[name] = adopt(part);
    return own;
  };

  let isRunning = true;
  const thread = openThread();
  const timers = new Set<number>();
  const timer =
    (start: typeof setTimeout | typeof setInterval) =>
    (work: (...args: unknown[]) => void, wait?: number, ...args: unknown[]): number => {
      if (!isRunning) return 0;
      const fire = () => {
        // Checked when the work is about to run, so a timer cleared after it went off but before
        // the thread reached it does nothing.
        if (!timers.has(id)) return;
        if (start === setTimeout) timers.delete(id);
        try {
          work(...args);
        } catch (error) {
          g.ErrorUtils.reportFatalError(error);
        }
      };
      // Node returns a Timeout object, whose numeric form `clearTimeout` also accepts. The
      // callback can read `id` because it never runs before this statement has finished.
      const id = Number(start(() => thread.do(fire), wait));
      timers.add(id);
      return id;
    };
  const stop = (id = 0): void => {
    timers.delete(id);
    clearTimeout(id);
  };

  for (const name of LACKS) inside(`delete ${name}`);
  // Must precede the assignments below: `adopt` reads `g.expo.SharedObject` even for plain objects
  // and would throw without it.
  inside(EXPO_CLASSES);
  Object.assign(g, {
    setTimeout: timer(setTimeout),
    clearTimeout: stop,
    setInterval: timer(setInterval),
    clearInterval: stop,
    requestAnimationFrame: (work: (now: number) => void) => g.setTimeout(() => work(performance.now()), 16),
    cancelAnimationFrame: stop,
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook: (text: string, level: number) => log(level, text),
    HermesInternal: adopt({
      hasPromise: () => true,
      getRuntimeProperties: () => ({}),
      enablePromiseRejectionTracker: () => {},
    }),
    atob: adopt(atob),
    btoa: adopt(btoa),
    TextEncoder: class {
      encode(text = '') {
        return adopt(new TextEncoder().encode(text));
      }
      encodeInto(text: string, target: Uint8Array) {
        return adopt(new TextEncoder().encodeInto(text, target));
      }
    },
  });

  return {
    g,
    adopt,
    thread,
    run: (file: string): void => {
      vm.runInContext(readFileSync(file, 'utf8'), context, { filename: file });
    },
    /** Ends the process: pending timers and replies have no effect any more. */
    end: async (): Promise<void> => {
      // Cleared before the timers are stopped, so that work still finishing cannot start new ones.
      isRunning = false;
      for (const id of timers) stop(id);
      // Lets the current task finish.
      await new Promise((resolve) => setTimeout(resolve));
    },
  };
};
