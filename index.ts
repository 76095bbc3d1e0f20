/*
 * Registers one root component, chosen when the code loads, under the name in `AppJson` and again
 * with Expo.
 */
import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { App } from '@/app/frame/App';
import { AppJson } from '@/startup/AppJson';

/** `npm run dev` shows all shared controls at `/#gallery`. */
const asksForGallery = __DEV__ && globalThis.location?.hash === '#gallery';

/**
 * `require` runs only if the gallery is asked for.
 */
const Root = asksForGallery
  ? (require('@/gallery/Gallery') as typeof import('@/gallery/Gallery')).Gallery
  : App;

AppRegistry.registerComponent(AppJson.name, () => Root);
registerRootComponent(Root);
