/** Names of the events on the `EventBus`, each with its payload. */

/** The network state {`isConnected`}, one second after each change. */
export const EVENT_NETWORK_LISTENER = 'networkListener';
/** A text for the bottom message bar. */
export const SHOW_BTM_MSG = 'showbottommessage';
/** The list of active cart lines. */
export const EVENT_CART_COUNT = 'cartCount';
/** Counts of saved documents {`order`, `invoice`, `credit`, `cash`, `consignment`, `quotation`, `delivery`, `checkin`, `stocktransfer`}. */
export const EVENT_SAVED_ORDER = 'savedorder';
/** {`stock`: count of saved stock takes} */
export const EVENT_SAVED_ST_TAKE = 'savedstocktake';
/** {`payment`: count of saved payments} */
export const EVENT_SAVED_PAYMENT = 'savedPayment';
/** {}: lists should load again. */
export const EVENT_COMPANY = 'company';
/** true when the user chose to try again, false otherwise. */
export const EVENT_NO_INTERNET = 'nointernet';
/** The new text table. */
export const EVENT_LANGUAGE = 'languageEvent';
/** The size downloaded so far, as text. */
export const EVENT_DOWNLOAD = 'downloadStatEvent';
/** {`size`, `count`} of the images downloaded. */
export const EVENT_NATIVE_DOWNLOAD = 'DownloadSize';
/** Count of favourite items. */
export const EVENT_FAV_ITEM = 'FavItemCount';
/** {`firstTimeDownload`} */
export const EVENT_ENTERING_APP = 'entering_app';
/** {}: an overall discount was put on the lines. */
export const EVENT_DISCOUNT_UPDATED = 'eventDiscountUpdated';
/** {`latitude`, `longitude`} */
export const EVENT_LOCATION_LISTENER = 'locationListener';
/** A customer code, or "-1" to hide the shortcut. */
export const EVENT_SHOW_CUSTOMER_INFO = 'EVENT_SHOW_CUSTOMER_INFO';
/** {`refresh`: id of the schedule or job} */
export const NEW_SCHED = '@notification:refreshSched';
/** true */
export const EVENT_AUTOSYNC_DONE = 'eventAutoSyncDone';
/** The user changed in the settings whether the office sees where he is. */
export const EVENT_LOCATION_CONSENT = 'locationConsent';
