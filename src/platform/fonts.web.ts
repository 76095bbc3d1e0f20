/**
 * Firefox lacks the property by which `expo-font` recognises the fonts of the page. Without it, all icons wait
 * for the complete fonts.
 */
if (typeof document !== 'undefined' && / Firefox\//.test(navigator.userAgent)) {
  Object.defineProperty(CSSStyleDeclaration.prototype, 'fontFamily', {
    get(this: CSSStyleDeclaration) {
      return this.getPropertyValue('font-family');
    },
  });
}

export { isLoaded, loadAsync } from 'expo-font';
