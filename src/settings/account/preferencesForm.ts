import { preferencesQuery, savePreferencesMutation } from '#core/data/profile';
import { defineForm } from '#core/forms/defineForm';
import type { Preferences } from '#records/profile';

/** The whole text is stored; its first word is the name that browsers know the zone by. */
export const TIMEZONE_OPTIONS = [
  'Asia/Jakarta (WIB, UTC+7)',
  'Asia/Makassar (WITA, UTC+8)',
  'Asia/Jayapura (WIT, UTC+9)',
  'Asia/Singapore (UTC+8)',
  'UTC',
] as const;

type Fields = Pick<Preferences, 'language' | 'timezone'>;

const USUAL: Fields = { language: 'id', timezone: TIMEZONE_OPTIONS[0] };

/** The theme is no part of it: the frame keeps that one, since it is there before anybody has signed in. */
export const preferencesForm = defineForm({
  name: 'preferences',
  query: preferencesQuery(),
  read: ({ language, timezone }): Partial<Fields> => ({
    language: language === 'en' ? 'en' : 'id',
    ...(timezone && { timezone }),
  }),
  empty: USUAL,
  save: savePreferencesMutation,
  // Each choice at once.
  afterMs: 0,
});
