import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let lastTag = 0;

/** Keeps the screen on until the returned function is called. */
export const keepAwake = (): (() => void) => {
  lastTag += 1;
  const tag = `screen-${lastTag}`;
  const started = activateKeepAwakeAsync(tag).catch(() => {});
  return () => {
    started.then(() => deactivateKeepAwake(tag)).catch(() => {});
  };
};
