import { preferencesQuery, savePreferencesMutation } from '#core/data/profile';
import { defineForm } from '#core/forms/defineForm';
import type { Preferences } from '#records/profile';

/** Stored as they are here. The first word is the zone's name for browsers. */
export const TIMEZONE_OPTIONS = [
  'Asia/Jakarta (WIB, UTC+7)',
  'Asia/Makassar (WITA, UTC+8)',
  'Asia/Jayapura (WIT, UTC+9)',
  'Asia/Singapore (UTC+8)',
  'UTC',
] as const;

type Fields = Pick<Preferences, 'language' | 'timezone'>;

const USUAL: Fields = { language: 'id', timezone: TIMEZONE_OPTIONS[0] };

/**
 * Language and time zone. The theme is not part of this form: the application frame stores it, because it applies
 * before the sign-in too.
 */
export const preferencesForm = defineForm({
  name: 'preferences',
  query: preferencesQuery(),
  read: ({ language, timezone }): Partial<Fields> => ({
    language: language === 'en' ? 'en' : 'id',
    ...(timezone && { timezone }),
  }),
  empty: USUAL,
  save: savePreferencesMutation,
  // Saves every choice at once.
  afterMs: 0,
});
