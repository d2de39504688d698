/*
 * Reads and changes the user's profile, preferences, avatar, account deletion and onboarding.
 * Several mutations write to the query cache in `succeeded`, so that screens need not wait for the
 * refetch that `invalidates` asks for. The key of such a write is taken from the query itself, so
 * the two cannot drift apart. Keys match by prefix: ['profile'], used when onboarding ends, covers
 * the profile, the preferences and the avatar at once.
 */
import {
  cancelAccountDeletion,
  completeOnboarding,
  deleteAvatar,
  getAccountDeletion,
  getAvatar,
  getOnboardingState,
  getPreferences,
  getProfile,
  requestAccountDeletion,
  skipOnboarding,
  updateOnboardingStep,
  updatePreferences,
  updateProfile,
  uploadAvatar,
} from '#core/api/profile';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/**
 * 'always' refetches on focus even within the minute in which the data still counts as fresh;
 * `true` would skip it then.
 */
export const profileQuery = () =>
  defineQuery({
    key: ['profile', 'user'],
    fetch: getProfile,
    staleTime: 60_000,
    // Another tab may have switched the exchange, and the service trades signals and zones on the new one.
    refetchOnWindowFocus: 'always',
    keepPrevious: true,
  });

/** All screens show the new exchange at once, and then refetch what depends on it. */
export const updateProfileMutation = defineMutation({
  request: updateProfile,
  succeeded: (profile) => queryClient.setQueryData(profileQuery().queryKey, profile),
  invalidates: [
    ['profile', 'user'],
    ['markets'],
    ['positions'],
    ['orders'],
    ['pnl', 'today'],
    ['profile', 'bot-summary'],
    ['profile', 'equity-summary'],
    ['profile', 'equity-history'],
    ['watchlist'],
    ['zones'],
    ['alerts'],
  ],
});

export const preferencesQuery = () =>
  defineQuery({
    key: ['profile', 'preferences'],
    fetch: getPreferences,
    staleTime: 60_000,
    // Another device may have changed the language, the theme or the time zone.
    refetchOnWindowFocus: 'always',
    keepPrevious: true,
  });

/**
 * The profile is invalidated along with the preferences, so both are loaded again after a save.
 */
export const savePreferencesMutation = defineMutation({
  request: updatePreferences,
  succeeded: (preferences) => queryClient.setQueryData(preferencesQuery().queryKey, preferences),
  invalidates: [
    ['profile', 'preferences'],
    ['profile', 'user'],
  ],
  waits: true,
  failure: 'aksiGagal.simpanPreferensi',
});

/**
 * Ten minutes without a refetch do not hide the user's own changes on this page, since upload and
 * deletion both write the new avatar under this key.
 */
export const avatarQuery = () => defineQuery({ key: ['profile', 'avatar'], fetch: getAvatar, staleTime: 10 * 60_000 });

export const uploadAvatarMutation = defineMutation({
  request: uploadAvatar,
  succeeded: (avatar) => queryClient.setQueryData(avatarQuery().queryKey, avatar),
  success: 'aksiBersama.avatarTerpasang',
  invalidates: [['profile', 'avatar']],
  reauth: 'aksiBersama.reauthAvatar',
  failure: 'aksiBersama.gagalUnggahAvatar',
});

export const deleteAvatarMutation = defineMutation({
  oneAtATime: () => 'avatar',
  request: deleteAvatar,
  // The answer to a deletion is not used. A record of nulls replaces the old avatar, so readers of
  // the cache still find an object with the usual fields.
  succeeded: () =>
    queryClient.setQueryData(avatarQuery().queryKey, { version: null, data_url: null, size_bytes: null }),
  success: 'aksiBersama.avatarDihapus',
  invalidates: [['profile', 'avatar']],
  reauth: 'aksiBersama.reauthAvatar',
  failure: 'aksiBersama.gagalHapusAvatar',
});

export const accountDeletionQuery = () =>
  defineQuery({ key: ['account', 'deletion'], fetch: getAccountDeletion, staleTime: 30_000 });

/** The caller reports the outcome. */
export const requestAccountDeletionMutation = defineMutation({
  // Request and cancellation give the same value here, so the two count as one kind of work and
  // not as independent ones.
  oneAtATime: () => 'account',
  request: requestAccountDeletion,
  invalidates: [['account', 'deletion'], ['credentials']],
});
export const cancelAccountDeletionMutation = defineMutation({
  oneAtATime: () => 'account',
  request: cancelAccountDeletion,
  invalidates: [['account', 'deletion']],
});

export const onboardingStateQuery = () =>
  defineQuery({ key: ['onboarding', 'state'], fetch: getOnboardingState, staleTime: 30_000, keepPrevious: true });

/**
 * The cached step comes from what was sent, not from the answer. Saving a step also sets
 * `finished` to false, so the end of onboarding has to go through the mutations below.
 */
export const saveOnboardingStepMutation = defineMutation({
  request: updateOnboardingStep,
  succeeded: (_, { step }) => queryClient.setQueryData(onboardingStateQuery().queryKey, { finished: false, step }),
  invalidates: [['onboarding', 'state']],
  failure: 'aksiGagal.simpanOnboarding',
});
export const completeOnboardingMutation = defineMutation({
  oneAtATime: () => 'onboarding',
  request: completeOnboarding,
  success: 'aksiBersama.onboardingSelesai',
  invalidates: [['onboarding', 'state'], ['profile']],
  failure: 'aksiGagal.selesaikanOnboarding',
});
/**
 * Like completion, skipping writes no state to the cache: the new one arrives with the refetch of
 * ['onboarding', 'state'].
 */
export const skipOnboardingMutation = defineMutation({
  oneAtATime: () => 'onboarding',
  request: skipOnboarding,
  succeeded: () => toast.info(translate('aksiBersama.onboardingDilewati')),
  invalidates: [['onboarding', 'state'], ['profile']],
  failure: 'aksiGagal.lewatiOnboarding',
});
