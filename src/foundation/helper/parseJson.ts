import { isNumeric } from './numbers';

/** Parses JSON. Returns `undefined` if it is invalid or just a number. */
export const parseJson = (text: unknown): unknown => {
  if (typeof text !== 'string' || text.trim() === '' || isNumeric(text)) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};
