/*
 * Reads a response's text and hands failures to `asTypeError`.
 */
import { asTypeError } from './fetchFresh';

export const readText = (response: Response): Promise<string> => response.text().catch(asTypeError);
