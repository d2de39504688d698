import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';

export const getProfile = (token: Token) => callService('GET /profile', { token });
export const updateProfile = (token: Token, body: PartOf<'PATCH /profile', 'body'>) =>
  callService('PATCH /profile', { token, body });
export const getPreferences = (token: Token) => callService('GET /profile/preferences', { token });
export const updatePreferences = (token: Token, body: PartOf<'PATCH /profile/preferences', 'body'>) =>
  callService('PATCH /profile/preferences', { token, body });
export const listApiCredentials = (token: Token) => callService('GET /profile/api-credentials', { token });
