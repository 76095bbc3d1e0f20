/** 32 hexadecimal digits that nobody can guess. */
export const randomHex = (): string => globalThis.expo.uuidv4().replaceAll('-', '');
