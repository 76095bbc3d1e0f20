/** Referenced by ARIA attributes. Only one dialog is open at a time, so fixed ids are enough. */
export const TITLE_ID = 'dialog-title';
export const MESSAGE_ID = 'dialog-message';
