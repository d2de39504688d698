import { useSyncExternalStore } from 'react';
import type { Stop } from '#base/Stop';
import type { Language } from '#records/profile';
import { currentLanguage, i18nInstance, translate } from './catalogue';

function subscribe(onChange: () => void): Stop {
  i18nInstance.on('languageChanged', onChange);
  return () => i18nInstance.off('languageChanged', onChange);
}

/** The current language. The component renders again when it changes. */
export function useLanguage(): Language {
  return useSyncExternalStore(subscribe, currentLanguage);
}

/** One function for each language, so that everything memoised with it is updated when the language changes. */
const translators: Readonly<Record<Language, typeof translate>> = {
  id: (key, values) => translate(key, values),
  en: (key, values) => translate(key, values),
};

/** `translate` for components: `const t = useTranslate()`, then `t('login.titleLogin')`. */
export function useTranslate(): typeof translate {
  return translators[useLanguage()];
}
