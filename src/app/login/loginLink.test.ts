/*
 * Checks that everything up to the last double slash is cut off, a third part is dropped, and a
 * missing password gives `undefined`.
 */
import { expect, it } from 'vitest';
import { credentialsOf } from './loginLink';

it.each([
  ['ventora://amin:secret', { username: 'amin', password: 'secret' }],
  ['ventora://amin:secret:more', { username: 'amin', password: 'secret' }],
  ['open://ventora://amin:secret', { username: 'amin', password: 'secret' }],
  ['ventora://amin', undefined],
])('%s', (link, credentials) => expect(credentialsOf(link)).toEqual(credentials));
