/*
 * Reads the picture and file lists in a server reply and drops entries whose address is the empty
 * string, so callers get only entries with one.
 */
import { listOf, type Shape, type Shaped, shapeOf, text } from './shape';

const pictures = listOf(shapeOf({ image_url: text }));
const files = listOf(shapeOf({ content_type: text, link: text }));

/** Leaves out pictures without an address. */
export const picturesOf: Shape<Shaped<typeof pictures>> = (part) =>
  pictures(part).filter(({ image_url }) => image_url !== '');

export const filesOf: Shape<Shaped<typeof files>> = (part) => files(part).filter(({ link }) => link !== '');
