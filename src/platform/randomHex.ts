/** 32 random hexadecimal digits. */
export const randomHex = (): string => globalThis.expo.uuidv4().replaceAll('-', '');
