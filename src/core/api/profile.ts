/*
 * Reads and changes the user's profile, preferences, avatar, account deletion and onboarding. All
 * requests go through `callService`, except the avatar's upload, which sends a form through
 * `uploadToService`.
 */
import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';
import { uploadToService } from './uploadToService';

export const getProfile = (token: Token) => callService('GET /profile', { token });
export const updateProfile = (token: Token, body: PartOf<'PATCH /profile', 'body'>) =>
  callService('PATCH /profile', { token, body });
export const getPreferences = (token: Token) => callService('GET /profile/preferences', { token });
export const updatePreferences = (token: Token, body: PartOf<'PATCH /profile/preferences', 'body'>) =>
  callService('PATCH /profile/preferences', { token, body });
export const getReadiness = (token: Token) => callService('GET /profile/readiness', { token });

export const getAvatar = (token: Token) => callService('GET /profile/avatar', { token });
/**
 * `path` is empty because this address has no names in braces. 'avatar' is the file name used when
 * the file has none: `me.png` keeps its name, an empty name becomes 'avatar'. The upload has the
 * time limit of `uploadToService`, 120 seconds.
 */
export const uploadAvatar = (token: Token, file: File) =>
  uploadToService('POST /profile/avatar', { token, path: {}, form: { file } }, 'avatar');
export const deleteAvatar = (token: Token) => callService('DELETE /profile/avatar', { token });

export const getAccountDeletion = (token: Token) => callService('GET /profile/account/deletion', { token });
/**
 * Asking for, reading and cancelling a deletion share one address, and only the method tells them
 * apart.
 */
export const requestAccountDeletion = (token: Token) => callService('POST /profile/account/deletion', { token });
export const cancelAccountDeletion = (token: Token) => callService('DELETE /profile/account/deletion', { token });

export const getOnboardingState = (token: Token) => callService('GET /onboarding/state', { token });
export const updateOnboardingStep = (token: Token, body: PartOf<'PATCH /onboarding/step', 'body'>) =>
  callService('PATCH /onboarding/step', { token, body });
/**
 * Completing and skipping are operations of their own, not steps sent through
 * `updateOnboardingStep`.
 */
export const completeOnboarding = (token: Token) => callService('POST /onboarding/complete', { token });
export const skipOnboarding = (token: Token) => callService('POST /onboarding/skip', { token });
