/**
 * Addresses, tokens and keys of this installation. They come from `EXPO_PUBLIC_…` settings when the
 * app is built; without any, the app talks to the stand-in back office that serves it.
 */

const here =
  typeof window !== 'undefined' && window.location ? window.location.origin : 'http://localhost:8090';
const backOffice = process.env.EXPO_PUBLIC_BACK_OFFICE ?? here;

/** Keys must reach the map services only. Without one, the stand-in back office answers for them. */
const DEMO_KEY = 'demo-key';
const mapboxKey = process.env.EXPO_PUBLIC_MAPBOX_KEY || DEMO_KEY;
const mapbox = mapboxKey === DEMO_KEY ? undefined : 'https://api.mapbox.com/';
const googleMapsKey = process.env.EXPO_PUBLIC_GOOGLE_MAPS_KEY || DEMO_KEY;
const googleMaps = googleMapsKey === DEMO_KEY ? undefined : 'https://maps.googleapis.com/';
const tiles = mapbox && `${mapbox}styles/v1/mapbox/streets-v12/tiles/256/{z}/{x}/{y}?access_token={token}`;

export const config = {
  /** The action API; the action's name is added. */
  actionAddress: process.env.EXPO_PUBLIC_ACTION_ADDRESS ?? `${backOffice}/handler.php?action=`,
  /** Server pages; the page's name is added. */
  pageAddress: process.env.EXPO_PUBLIC_PAGE_ADDRESS ?? `${backOffice}/webview/app/`,
  restAddress: process.env.EXPO_PUBLIC_REST_ADDRESS ?? `${backOffice}/v1/`,
  restToken: process.env.EXPO_PUBLIC_REST_TOKEN ?? 'demo-token',
  syncLogAddress: process.env.EXPO_PUBLIC_SYNC_LOG_ADDRESS ?? `${backOffice}/autosyncLog.php`,
  imageAddress: process.env.EXPO_PUBLIC_IMAGE_ADDRESS ?? `${backOffice}/images/`,
  webAppAddress: process.env.EXPO_PUBLIC_WEB_APP_ADDRESS ?? `${backOffice}/`,
  /** The page that opens a shared dashboard. */
  shareAddress: process.env.EXPO_PUBLIC_SHARE_ADDRESS ?? `${backOffice}/share/index.php`,
  /** The page where a customer signs a document from his own phone. */
  signatureAddress: process.env.EXPO_PUBLIC_SIGNATURE_ADDRESS ?? `${backOffice}/share/signature.php`,
  /** Pieces of the map, by their place: {z}, {x} and {y}. {token} is the key of the day. */
  tileAddress: process.env.EXPO_PUBLIC_TILE_ADDRESS ?? tiles ?? `${backOffice}/tiles/{z}/{x}/{y}.png`,
  /** A page that answers whenever the internet is reachable. */
  probeAddress: process.env.EXPO_PUBLIC_PROBE_ADDRESS ?? `${backOffice}/index.html`,
  mapboxAddress: process.env.EXPO_PUBLIC_MAPBOX_ADDRESS ?? mapbox ?? `${backOffice}/mapbox/`,
  mapboxKey,
  /** Up to four tokens for the map views, with commas between; `mapboxKey` stands in for a missing one. */
  mapboxViewKeys: (process.env.EXPO_PUBLIC_MAPBOX_VIEW_KEYS ?? '').split(',').filter(Boolean),
  googleMapsAddress: process.env.EXPO_PUBLIC_GOOGLE_MAPS_ADDRESS ?? googleMaps ?? `${backOffice}/google/`,
  googleMapsKey,
  /** Where a key is good for one service only; `googleMapsKey` stands in for a missing one. */
  googlePlaceSearchKey: process.env.EXPO_PUBLIC_GOOGLE_PLACE_SEARCH_KEY ?? googleMapsKey,
  googlePlaceDetailsKey: process.env.EXPO_PUBLIC_GOOGLE_PLACE_DETAILS_KEY ?? googleMapsKey,
  /** The OneSignal application; without one, there are no push messages. */
  pushAppId: process.env.EXPO_PUBLIC_PUSH_APP_ID ?? '',
} as const;
