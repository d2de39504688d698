import { createInstance } from 'i18next';
import { pause } from '#base/pause';
import { safeGetItem } from '#base/safeStorage';
import type { Language } from '#records/profile';
import { ID_DICTIONARY } from './id';

/** Values for the placeholders of a text. `count` also selects the plural form. */
export type TextValues = { readonly [name: string]: string | number | null | undefined };

export const LANGUAGE_KEY = 'app:lang';

/** All texts of the application. Indonesian is there from the start, English is loaded when it is first needed. */
export const i18nInstance = createInstance({
  lng: 'id',
  fallbackLng: 'id',
  resources: { id: { translation: ID_DICTIONARY } },
  initAsync: false,
  nsSeparator: false,
  returnNull: false,
  // A key that names a group of texts counts as missing.
  returnedObjectHandler: (key, _group, { defaultValue }) => defaultValue ?? key,
  interpolation: { escapeValue: false },
  // A placeholder without a value stays as written.
  missingInterpolationHandler: (_text, match, options) => (match[1].trim() in (options ?? {}) ? '' : match[0]),
});

/** Texts of the current language with their placeholders, cached because screens read them with every keystroke. */
const plainTexts = new Map<string, string>();
i18nInstance.on('languageChanged', () => plainTexts.clear());

function plainText(key: string): string {
  const known = plainTexts.get(key);
  if (known !== undefined) return known;
  // `getResource` is many times as fast as `t`, which is only needed for missing texts.
  const stored: unknown = i18nInstance.getResource(currentLanguage(), 'translation', key);
  const text = typeof stored === 'string' ? stored : i18nInstance.t(key, { nest: false });
  plainTexts.set(key, text);
  return text;
}

/** Fills in the placeholders of a text. One without a value stays as written. */
export const fillIn = (text: string, values: TextValues): string =>
  text.replace(/\{\{(\w+)\}\}/g, (placeholder, name: string) =>
    name in values ? String(values[name] ?? '') : placeholder,
  );

export function translate(key: string, values: TextValues = {}): string {
  // Only plural forms need `t`, which takes many times as long.
  if (values.count !== undefined) return i18nInstance.t(key, { nest: false, ...values });
  return fillIn(plainText(key), values);
}

/** Text of a key that is made from data, or `fallback` if the dictionaries have none. */
export const translateCode = (key: string, fallback: string, values?: TextValues): string =>
  i18nInstance.t(key, { nest: false, ...values, defaultValue: fallback });

export const currentLanguage = (): Language => (i18nInstance.language === 'en' ? 'en' : 'id');

let englishLoaded = false;
let lastAsked = 0;

/** Rejects, and keeps the old language, if English can't be loaded. Of several calls the last one wins. */
export async function switchLanguage(language: Language): Promise<void> {
  lastAsked += 1;
  const asked = lastAsked;
  if (language === 'en' && !englishLoaded) {
    const { EN_DICTIONARY } = await import('./en');
    i18nInstance.addResourceBundle('en', 'translation', EN_DICTIONARY, true, true);
    englishLoaded = true;
  }
  if (asked === lastAsked) await i18nInstance.changeLanguage(language);
}

/** Longest time that the start waits for English. Texts that arrive later are still applied. */
const PATIENCE_MS = 3000;

async function start(): Promise<void> {
  try {
    await i18nInstance.init();
    if (safeGetItem(LANGUAGE_KEY) === 'en') await Promise.race([switchLanguage('en'), pause(PATIENCE_MS)]);
  } catch (error) {
    console.error('[i18n] the catalogue did not start:', error);
  }
}

/** Resolves when the first screen can be rendered in the user's language. Never rejects. */
export const i18nReady: Promise<void> = start();
