import type { Foreign, World } from '../world';

/** `react-native-worklets`: what phones work out beside the app runs in the app's own world here. */
export const motionModules = ({ g }: World): Record<string, Foreign> => {
  // Functions are taken for copied ones already.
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
      // It would replace the app's own timers with those of the other world.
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
