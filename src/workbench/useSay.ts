import { useLanguage } from '#i18n/useTranslate';

/** Returns sample texts in the page's language. They belong to no screen, so they are not in `i18n/`. */
export function useSay(): (id: string, en: string) => string {
  const language = useLanguage();
  return (id, en) => (language === 'id' ? id : en);
}
