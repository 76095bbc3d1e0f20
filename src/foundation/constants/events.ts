/** Events of the `EventBus` with their payloads. */

/** {`isConnected`}, one second after each change of the network state. */
export const EVENT_NETWORK_LISTENER = 'networkListener';
/** Text for the message bar at the bottom. */
export const SHOW_BTM_MSG = 'showbottommessage';
/** The active cart lines. */
export const EVENT_CART_COUNT = 'cartCount';
/**
 * Number of saved documents {`order`, `invoice`, `credit`, `cash`, `consignment`, `quotation`, `delivery`,
 * `checkin`, `stocktransfer`}.
 */
export const EVENT_SAVED_ORDER = 'savedorder';
/** {`stock`: number of saved stock takes} */
export const EVENT_SAVED_ST_TAKE = 'savedstocktake';
/** {`payment`: number of saved payments} */
export const EVENT_SAVED_PAYMENT = 'savedPayment';
/** {}: lists must reload. */
export const EVENT_COMPANY = 'company';
/** Whether the user chose to try again. */
export const EVENT_NO_INTERNET = 'nointernet';
/** All texts in the new language. */
export const EVENT_LANGUAGE = 'languageEvent';
/** The total downloaded size as text. */
export const EVENT_DOWNLOAD = 'downloadStatEvent';
/** {`size`, `count`} of downloaded images. */
export const EVENT_NATIVE_DOWNLOAD = 'DownloadSize';
/** Number of favourites. */
export const EVENT_FAV_ITEM = 'FavItemCount';
/** {`firstTimeDownload`} */
export const EVENT_ENTERING_APP = 'entering_app';
/** {}: an overall discount was applied to the lines. */
export const EVENT_DISCOUNT_UPDATED = 'eventDiscountUpdated';
/** {`latitude`, `longitude`} */
export const EVENT_LOCATION_LISTENER = 'locationListener';
/** A customer code, or "-1" to hide the shortcut. */
export const EVENT_SHOW_CUSTOMER_INFO = 'EVENT_SHOW_CUSTOMER_INFO';
/** {`refresh`: id of the schedule or job} */
export const NEW_SCHED = '@notification:refreshSched';
/** true */
export const EVENT_AUTOSYNC_DONE = 'eventAutoSyncDone';
/** The user changed the consent to share their location. */
export const EVENT_LOCATION_CONSENT = 'locationConsent';
