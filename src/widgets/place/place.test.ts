/*
 * Checks how a stored value and an address become a place model and then card data, and when that
 * data counts as empty.
 */
import { expect, it } from 'vitest';
import { Compose, isEmptyPlace, MakePreviewModel, PreviewModel } from './place';

const SHOP = {
  name: 'Kedai Aman',
  url: 'https://maps.example/1',
  geometry: { latitude: 5.3, longitude: 100.4 },
};

// Each row holds a label, the stored value and the expected model. The address wins only over an
// empty record or null; any other text is kept as it is.
it.each([
  ['a record', SHOP, SHOP],
  ['its JSON text', JSON.stringify(SHOP), SHOP],
  ['an empty record', {}, '12 Jalan Besar'],
  ['the text of an empty record', '{}', '12 Jalan Besar'],
  ['another text', 'near the market', 'near the market'],
  ['nothing', null, '12 Jalan Besar'],
])('uses %s as the place, otherwise the address', (_case, obj, model) => {
  expect(Compose({ str: '12 Jalan Besar', obj }).model).toEqual(model);
});

it('makes a card for a place and for plain text', () => {
  // The null fields must come back as their defaults, an empty text and an empty list.
  const stored = { ...SHOP, website: null, photos: null };
  expect(MakePreviewModel({ model: stored })).toMatchObject({
    ...SHOP,
    website: '',
    photos: [],
    isObject: true,
  });
  expect(MakePreviewModel({ model: 'near the market' })).toMatchObject({
    url: 'near the market',
    isObject: false,
  });
});

it('treats a place with only coordinates as empty', () => {
  expect(isEmptyPlace({ ...PreviewModel, geometry: SHOP.geometry })).toBe(true);
  expect(isEmptyPlace(MakePreviewModel({ model: '' }))).toBe(true);
  expect(isEmptyPlace(MakePreviewModel({ model: { place_id: 'ChIJ' } }))).toBe(true);
  // A latitude given as text counts as content, unlike the numeric ones above.
  expect(isEmptyPlace({ ...PreviewModel, geometry: { latitude: '5.3' } })).toBe(false);
  expect(isEmptyPlace(MakePreviewModel({ model: SHOP }))).toBe(false);
});
