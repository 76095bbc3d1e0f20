/*
 * Compares `parseReply` with `JSON.parse` for long texts in several layouts, then checks that it
 * skips warnings before the JSON and rejects broken text.
 */
import { expect, it } from 'vitest';
import { parseReply } from './parseReply';

/**
 * The name imitates the start of a record. JSON escapes its quotes, so the text must not be split
 * there.
 */
const record = (id: number, more: object = {}) => ({
  id,
  name: `Kedai "Ah, {"id":1}" [${id}] 陈记`,
  lines: [{ code: 'a' }, { code: 'b', id }],
  ...more,
});
const list = (more?: object) => Array.from({ length: 12_000 }, (_, id) => record(id, more));

const long = JSON.stringify(list());

it.each([
  ['a list in a result', `{"key":1,"api":{"total":5},"result":{"productList":${long},"more":[{"id":1}]}}`],
  ['a list alone', long],
  ['nested records', JSON.stringify(list({ inner: [{ id: 1 }, { id: 2 }, { id: 3 }] }))],
  ['other lists before and after', `{"first":[{}],"9":${long},"1":[{"id":"x"}]}`],
  ['no records', `{"result":"${'long'.repeat(200_000)}"}`],
])('parses long JSON in pieces with the same result as at once: %s', async (_, text) => {
  // Texts below 400,000 characters, twice `PIECE`, are parsed at once and would not test the
  // splitting.
  expect(text.length).toBeGreaterThan(700_000);
  expect(await parseReply(text)).toEqual(JSON.parse(text));
});

it.each([
  '<br />\n<b>Warning</b>:  Undefined index: ["id"] in <b>/app/login.php</b> on line <b>12</b><br />\n{"key":"1"}',
  '\uFEFF{"key":"1"}',
])('skips server warnings before the JSON', async (text) => {
  expect(await parseReply(text)).toEqual({ key: '1' });
});

// The first text contains a valid object, but the tags after it make parsing from there fail too.
it("rejects anything that isn't JSON", async () => {
  await expect(parseReply('<html><script>{"a":1}</script></html>')).rejects.toThrow();
  await expect(parseReply(long.slice(0, -10))).rejects.toThrow();
});
