import { isNumeric } from './numbers';

/** The value of a JSON text; `undefined` when it is not JSON or only a number. */
export const parseJson = (text: unknown): unknown => {
  if (typeof text !== 'string' || text.trim() === '' || isNumeric(text)) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};
