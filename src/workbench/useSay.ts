import { useLanguage } from '#i18n/useTranslate';

/** Sample texts in the page's language. They show how long words sit in the parts and belong to no screen. */
export function useSay(): (id: string, en: string) => string {
  const language = useLanguage();
  return (id, en) => (language === 'id' ? id : en);
}
