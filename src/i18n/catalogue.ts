import { createInstance } from 'i18next';
import { pause } from '#base/pause';
import { safeGetItem } from '#base/safeStorage';
import { ID_DICTIONARY } from './id';

export type Language = 'id' | 'en';
/** What stands for the placeholders of a text; `count` chooses its plural form too. */
export type TextValues = { readonly [name: string]: string | number | null | undefined };

export const LANGUAGE_KEY = 'app:lang';

/** All texts of the application. Indonesian is there from the start; English is fetched when somebody wants it. */
export const i18nInstance = createInstance({
  lng: 'id',
  fallbackLng: 'id',
  resources: { id: { translation: ID_DICTIONARY } },
  initAsync: false,
  nsSeparator: false,
  returnNull: false,
  // A key that names a group of texts is like one that is missing.
  returnedObjectHandler: (key, _group, { defaultValue }) => defaultValue ?? key,
  interpolation: { escapeValue: false },
  // A placeholder without a value stays as it is written: the data layer fills its texts afterwards.
  missingInterpolationHandler: (_text, match, options) => (match[1].trim() in (options ?? {}) ? '' : match[0]),
});

/** Texts in the current language, with their placeholders: screens ask for them with every keystroke. */
const plainTexts = new Map<string, string>();
i18nInstance.on('languageChanged', () => plainTexts.clear());

function plainText(key: string): string {
  const known = plainTexts.get(key);
  if (known !== undefined) return known;
  // The library takes many times as long to find a text that stands there as it is.
  const stored: unknown = i18nInstance.getResource(currentLanguage(), 'translation', key);
  const text = typeof stored === 'string' ? stored : i18nInstance.t(key, { nest: false });
  plainTexts.set(key, text);
  return text;
}

/** A placeholder that has no value stays as it is written. */
export const fillIn = (text: string, values: TextValues): string =>
  text.replace(/\{\{(\w+)\}\}/g, (placeholder, name: string) =>
    name in values ? String(values[name] ?? '') : placeholder,
  );

export function translate(key: string, values: TextValues = {}): string {
  // Only plural forms need the library, which takes many times as long.
  if (values.count !== undefined) return i18nInstance.t(key, { nest: false, ...values });
  return fillIn(plainText(key), values);
}

/** The text of a key that is made from data, or the fallback where the dictionaries have none. */
export function translateCode(key: string, fallback: string, values: TextValues = {}): string {
  if (values.count !== undefined) return i18nInstance.t(key, { nest: false, ...values, defaultValue: fallback });
  const text = plainText(key);
  return fillIn(text === key ? fallback : text, values);
}

export const currentLanguage = (): Language => (i18nInstance.language === 'en' ? 'en' : 'id');

let englishLoaded = false;
let lastAsked = 0;

/** Ends quietly in the old language when English cannot be fetched; of several calls the last one counts. */
export async function switchLanguage(language: Language): Promise<void> {
  lastAsked += 1;
  const asked = lastAsked;
  if (language === 'en' && !englishLoaded) {
    try {
      const { EN_DICTIONARY } = await import('./en');
      i18nInstance.addResourceBundle('en', 'translation', EN_DICTIONARY, true, true);
      englishLoaded = true;
    } catch {
      return;
    }
  }
  if (asked === lastAsked) await i18nInstance.changeLanguage(language);
}

/** The start waits no longer for English; its texts are taken over when they come. */
const PATIENCE_MS = 3000;

async function start(): Promise<void> {
  try {
    await i18nInstance.init();
    if (safeGetItem(LANGUAGE_KEY) === 'en') await Promise.race([switchLanguage('en'), pause(PATIENCE_MS)]);
  } catch (error) {
    console.error('[i18n] the catalogue did not start:', error);
  }
}

/** Settles, and never fails, when the first screen can be drawn in the user's language. */
export const i18nReady: Promise<void> = start();
