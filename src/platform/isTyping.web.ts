/** Whether somebody is writing in a text field. */
export const isTyping = (): boolean => /^(INPUT|TEXTAREA)$/.test(document.activeElement?.tagName ?? '');
