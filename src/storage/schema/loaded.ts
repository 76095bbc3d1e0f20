/** Start time of the app: the default of required dates that aren't given. */
export const LOADED = new Date();
