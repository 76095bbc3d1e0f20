/** By these a browser's screen reader finds the texts of the open dialog; there is one at a time. */
export const TITLE_ID = 'dialog-title';
export const MESSAGE_ID = 'dialog-message';
