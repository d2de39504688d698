import { useEffect, useRef } from 'react';
import { safeSetItem } from '#base/safeStorage';
import { preferencesQuery } from '#core/data/profile';
import { askAnew } from '#core/query/askAnew';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { toast } from '#core/stores/toastStore';
import { LANGUAGE_KEY, switchLanguage, translate } from '#i18n/catalogue';

/** Applies the language of the user's preferences, and stores it for the next start. */
export function useLanguagePreference(): void {
  const language = useServiceQuery(preferencesQuery()).data?.language;
  const before = useRef(language);
  useEffect(() => {
    if (!language) return;
    // Notices, refusals and logs are texts from the service, which speaks the same language, so they are refetched.
    if (before.current && before.current !== language) askAnew([]);
    before.current = language;
    const wanted = language === 'en' ? 'en' : 'id';
    safeSetItem(LANGUAGE_KEY, wanted);
    switchLanguage(wanted).catch(() =>
      toast.error(translate('frame.englishUnavailable'), {
        durationMs: 0,
        action: { label: translate('common.reloadPage'), onClick: () => window.location.reload() },
      }),
    );
  }, [language]);
}
