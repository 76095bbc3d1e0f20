/** Debug output is disabled. */
export const logger = (..._values: unknown[]): void => {};

export const Warning = (..._values: unknown[]): void => {};
