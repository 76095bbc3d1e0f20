import { describe, expect, it } from 'vitest';
import { type TextKey, translate, UiTexts } from './UiTexts';

// Screens fill "@name", a bare "@" and "<doc_type>". Chinese follows a token without a blank.
const tokensOf = (text: string) => [...(text.match(/@[A-Za-z_]*|<[a-z_]+>/g) ?? [])].sort();

describe('UiTexts', () => {
  it('a text has the same tokens in both languages', () => {
    const keys = Object.keys(UiTexts.en) as TextKey[];
    const differing = keys.filter(
      (key) => tokensOf(UiTexts.en[key]).join() !== tokensOf(UiTexts.zh[key]).join(),
    );
    expect(differing).toEqual([]);
  });

  it('translate hands out a copy of one language, English unless told', () => {
    const first = translate();
    expect(first).toEqual(UiTexts.en);
    if (first) first.cancel = 'changed';
    expect(translate('en')?.cancel).toBe('Cancel');
    expect(translate('zh')?.cancel).toBe('取消');
  });

  it.each(['fr', '', 'constructor'])('translate gives nothing for "%s"', (code) => {
    expect(translate(code)).toBeUndefined();
  });
});
