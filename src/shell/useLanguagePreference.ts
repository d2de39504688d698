import { useEffect } from 'react';
import { safeSetItem } from '#base/safeStorage';
import { preferencesQuery } from '#core/data/profile';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { LANGUAGE_KEY, switchLanguage } from '#i18n/catalogue';

/** Speaks the language of the user's preferences, from now on also at the next start. */
export function useLanguagePreference(): void {
  const language = useServiceQuery(preferencesQuery()).data?.language;
  useEffect(() => {
    if (!language) return;
    const wanted = language === 'en' ? 'en' : 'id';
    safeSetItem(LANGUAGE_KEY, wanted);
    switchLanguage(wanted);
  }, [language]);
}
