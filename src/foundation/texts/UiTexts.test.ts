/*
 * Compares the placeholders of the English and Chinese texts, then checks which codes `translate`
 * accepts and that its result can be changed without harm.
 */
import { describe, expect, it } from 'vitest';
import { type TextKey, translate, UiTexts } from './UiTexts';

// Screens replace "@name", "@" and "<doc_type>". In Chinese, no space follows them.
const tokensOf = (text: string) => [...(text.match(/@[A-Za-z_]*|<[a-z_]+>/g) ?? [])].sort();

describe('UiTexts', () => {
  it('texts have the same placeholders in both languages', () => {
    const keys = Object.keys(UiTexts.en) as TextKey[];
    // The tokens are sorted, so word order may differ between the languages.
    const differing = keys.filter(
      (key) => tokensOf(UiTexts.en[key]).join() !== tokensOf(UiTexts.zh[key]).join(),
    );
    expect(differing).toEqual([]);
  });

  it('translate returns a copy and defaults to English', () => {
    const first = translate();
    expect(first).toEqual(UiTexts.en);
    // Must not show up in the next call's result.
    if (first) first.cancel = 'changed';
    expect(translate('en')?.cancel).toBe('Cancel');
    expect(translate('zh')?.cancel).toBe('取消');
  });

  // "constructor" is inherited by plain objects, so an unchecked lookup in `UiTexts` would find
  // something.
  it.each(['fr', '', 'constructor'])('translate returns undefined for "%s"', (code) => {
    expect(translate(code)).toBeUndefined();
  });
});
