/** The moment at which the app started: the default of dates that their writers leave out. */
export const LOADED = new Date();
