import { currentLanguage } from '#i18n/catalogue';

/** Locale of the user's language, for the browser's own formats of dates and numbers. */
export const localeTag = (): 'en-US' | 'id-ID' => (currentLanguage() === 'en' ? 'en-US' : 'id-ID');
