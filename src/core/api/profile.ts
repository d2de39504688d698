import type { Preferences } from '#records/profile';
import { callService, type Token } from './callService';

export const getProfile = (token: Token) => callService('GET /profile', { token });
export const getPreferences = (token: Token) => callService('GET /profile/preferences', { token });
export const updatePreferences = (token: Token, body: Partial<Preferences>) =>
  callService('PATCH /profile/preferences', { token, body });
export const listApiCredentials = (token: Token) => callService('GET /profile/api-credentials', { token });
