import { getPreferences, getProfile, listApiCredentials, updatePreferences } from '#core/api/profile';
import { defineMutation } from './defineMutation';
import { defineQuery } from './defineQuery';

export const profileQuery = () => defineQuery({ key: ['profile', 'user'], fetch: getProfile, staleTime: 60_000 });

export const preferencesQuery = () =>
  defineQuery({ key: ['profile', 'preferences'], fetch: getPreferences, staleTime: 60_000 });

export const credentialsQuery = () =>
  defineQuery({ key: ['credentials'], fetch: listApiCredentials, staleTime: 60_000 });

export const savePreferencesMutation = defineMutation({
  request: updatePreferences,
  invalidates: [
    ['profile', 'preferences'],
    ['profile', 'user'],
  ],
  waits: true,
  failure: 'aksiGagal.simpanPreferensi',
});
