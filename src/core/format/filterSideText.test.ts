/*
 * Checks in both languages that the sides of each signal filter can be told apart by their texts.
 */
import { afterEach, expect, test } from 'vitest';
import { SIGNAL_FILTER_CHOICES } from '#engines/bots/signalFilterChoices';
import { switchLanguage } from '#i18n/catalogue';
import { filterSideText } from './filterSideText';

afterEach(() => switchLanguage('id'));

test.each(['id', 'en'] as const)('every side of a filter has its own text in %s', async (language) => {
  await switchLanguage(language);
  for (const [filter, { choices }] of SIGNAL_FILTER_CHOICES) {
    const texts = choices.map((choice) => filterSideText(filter, choice));
    // The set reaches twice the number of choices only if all texts differ and none equals a raw
    // choice, as an untranslated one would.
    expect(new Set([...texts, ...choices]).size).toBe(2 * choices.length);
  }
});
