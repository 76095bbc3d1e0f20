import type { Foreign, World } from '../world';

/**
 * Simulates `react-native-worklets`. Code that phones run on the UI thread runs in the app's own context
 * here.
 */
export const motionModules = ({ g }: World): Record<string, Foreign> => {
  // Marks all functions as already copied to the UI thread.
  g.Function.prototype.__remoteFunction = true;
  g._getAnimationTimestamp = () => performance.now();
  const same = (value: Foreign) => value;
  const proxy = new Proxy<Foreign>(
    {
      createSerializableUndefined: () => undefined,
      createSerializableNull: () => null,
      scheduleOnUI: (worklets: (() => void)[]) => {
        for (const worklet of worklets) worklet();
      },
      // Would replace the app's timers with those of the UI thread.
      runOnUISync: () => {},
      getStaticFeatureFlag: () => false,
    },
    { get: (own, name) => own[name] ?? same },
  );
  return {
    WorkletsModule: {
      installTurboModule: () => {
        g.__workletsModuleProxy = proxy;
      },
      start: () => {},
    },
  };
};
