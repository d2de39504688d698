import {
  authCookieClear,
  authCookieRefresh,
  authCookieSet,
  changePassword,
  completeTelegram2fa,
  confirmPasswordReset,
  disableTwofa,
  enableTwofa,
  getCurrentUser,
  getTelegramStatus,
  linkTelegram,
  listSessions,
  logoutSession,
  refreshAccessToken,
  regenerateRecoveryCodes,
  registerAccount,
  registerTelegram,
  requestPasswordReset,
  resendVerifyEmail,
  revokeAllSessions,
  revokeSession,
  startTelegramLink,
  unlinkTelegram,
  verifyEmail,
  verifyTwofa,
} from '#core/api/auth';
import {
  addApiCredential,
  deleteApiCredential,
  getApiKeyPermissions,
  getExchangeHealth,
  getExchangeList,
  listApiCredentials,
  setCredentialAccountMode,
  testApiKey,
} from '#core/api/exchangeKeys';
import { exchangeAppCode } from '#core/api/phone';
import {
  cancelAccountDeletion,
  completeOnboarding,
  deleteAvatar,
  getAccountDeletion,
  getAvatar,
  getOnboardingState,
  getPreferences,
  getProfile,
  getReadiness,
  requestAccountDeletion,
  skipOnboarding,
  updateOnboardingStep,
  updatePreferences,
  updateProfile,
  uploadAvatar,
} from '#core/api/profile';
import { getRiskOverrides, resetRiskOverrides, updateRiskOverrides } from '#core/api/risk';
import { loginWithPassword } from '#core/http/loginWithPassword';
import type { OperationCalls } from './OperationCall';
import { exchangeKey } from './sampleBodies';

const newcomer = { email: 'workbench@corvane.test', password: 'a long password' };
const linkToken = { link_token: 'l' };
const secondFactor = { partial_token: 'p', totp_code: '000000' };
const ownCode = { password: 'corvane-demo', code: '000000' };
const newPassword = { token: 'r', new_password: 'another long password' };
const passwordChange = { current_password: 'wrong', new_password: 'another long password' };
const phoneSignIn = { code: 'c', code_verifier: 'v' };
const storedKey = { exchange: 'bybit', mode: 'live' } as const;
const picture = () => new File([new Uint8Array([137, 80, 78, 71])], '', { type: 'image/png' });

export const accountCalls = {
  'POST /auth/jwt/login': {
    call: () => loginWithPassword({ username: 'trader@corvane.test', password: 'corvane-demo' }),
    asks: '/auth/jwt/login',
    sends: { username: 'trader@corvane.test', password: 'corvane-demo' },
  },
  'GET /auth/users/me': { call: (token) => getCurrentUser(token), asks: '/auth/users/me' },
  'POST /auth/jwt/logout': { call: (token) => logoutSession(token), asks: '/auth/jwt/logout' },
  'POST /auth/refresh': { call: (token) => refreshAccessToken(token), asks: '/auth/refresh' },
  'POST /auth/cookie/set': { call: (token) => authCookieSet(token), asks: '/auth/cookie/set' },
  'POST /auth/cookie/refresh': { call: () => authCookieRefresh(), asks: '/auth/cookie/refresh' },
  'POST /auth/cookie/clear': { call: () => authCookieClear(), asks: '/auth/cookie/clear' },
  'POST /auth/register': { call: () => registerAccount(newcomer), asks: '/auth/register', sends: newcomer },
  'POST /auth/verify-email': { call: () => verifyEmail('v'), asks: '/auth/verify-email', sends: { token: 'v' } },
  'POST /auth/resend-verify-email': { call: resendVerifyEmail, asks: '/auth/resend-verify-email' },
  'POST /auth/password/reset/request': {
    call: () => requestPasswordReset({ email: newcomer.email }),
    asks: '/auth/password/reset/request',
    sends: { email: newcomer.email },
  },
  'POST /auth/password/reset/confirm': {
    call: () => confirmPasswordReset(newPassword),
    asks: '/auth/password/reset/confirm',
    sends: newPassword,
  },
  'POST /auth/password/change': {
    call: (token) => changePassword(token, passwordChange),
    asks: '/auth/password/change',
    sends: passwordChange,
  },
  'POST /auth/2fa/enable': {
    call: enableTwofa,
    asks: '/auth/2fa/enable',
  },
  'POST /auth/2fa/verify': {
    call: (token) => verifyTwofa(token, '000000'),
    asks: '/auth/2fa/verify',
    sends: { code: '000000' },
  },
  'POST /auth/2fa/disable': {
    call: (token) => disableTwofa(token, ownCode),
    asks: '/auth/2fa/disable',
    sends: ownCode,
  },
  'POST /auth/2fa/recovery/regenerate': {
    call: (token) => regenerateRecoveryCodes(token, ownCode),
    asks: '/auth/2fa/recovery/regenerate',
    sends: ownCode,
  },
  'GET /auth/sessions': { call: listSessions, asks: '/auth/sessions' },
  'DELETE /auth/sessions/{id}': { call: (token) => revokeSession(token, 'a/b'), asks: '/auth/sessions/a%2Fb' },
  'DELETE /auth/sessions': { call: revokeAllSessions, asks: '/auth/sessions' },
  'POST /auth/login/oauth/app/exchange': {
    call: () => exchangeAppCode(phoneSignIn),
    asks: '/auth/login/oauth/app/exchange',
    sends: phoneSignIn,
  },
  'GET /auth/telegram/status': { call: getTelegramStatus, asks: '/auth/telegram/status' },
  'POST /auth/telegram/register': {
    call: () => registerTelegram({ ...newcomer, ...linkToken }),
    asks: '/auth/telegram/register',
    sends: { ...newcomer, ...linkToken },
  },
  'POST /auth/telegram/link': {
    call: (token) => linkTelegram(token, linkToken),
    asks: '/auth/telegram/link',
    sends: linkToken,
  },
  'POST /auth/telegram/unlink': { call: unlinkTelegram, asks: '/auth/telegram/unlink' },
  'POST /auth/oidc/telegram/2fa-complete': {
    call: () => completeTelegram2fa(secondFactor),
    asks: '/auth/oidc/telegram/2fa-complete',
    sends: secondFactor,
  },
  'POST /auth/oidc/telegram/link/start': {
    call: (token) => startTelegramLink(token),
    asks: '/auth/oidc/telegram/link/start?next=%2Fsettings',
  },

  'GET /profile': { call: getProfile, asks: '/profile' },
  'PATCH /profile': {
    call: (token) => updateProfile(token, { preferred_exchange: 'okx' }),
    asks: '/profile',
    sends: { preferred_exchange: 'okx' },
  },
  'GET /profile/preferences': { call: getPreferences, asks: '/profile/preferences' },
  'PATCH /profile/preferences': {
    call: (token) => updatePreferences(token, { language: 'en' }),
    asks: '/profile/preferences',
    sends: { language: 'en' },
  },
  'GET /profile/readiness': { call: getReadiness, asks: '/profile/readiness' },
  'GET /profile/avatar': { call: getAvatar, asks: '/profile/avatar' },
  'POST /profile/avatar': { call: (token) => uploadAvatar(token, picture()), asks: '/profile/avatar' },
  'DELETE /profile/avatar': { call: deleteAvatar, asks: '/profile/avatar' },
  'GET /profile/account/deletion': { call: getAccountDeletion, asks: '/profile/account/deletion' },
  'POST /profile/account/deletion': { call: requestAccountDeletion, asks: '/profile/account/deletion' },
  'DELETE /profile/account/deletion': { call: cancelAccountDeletion, asks: '/profile/account/deletion' },
  'GET /onboarding/state': { call: getOnboardingState, asks: '/onboarding/state' },
  'PATCH /onboarding/step': {
    call: (token) => updateOnboardingStep(token, { step: 1, completed_step: 'welcome' }),
    asks: '/onboarding/step',
    sends: { step: 1, completed_step: 'welcome' },
  },
  'POST /onboarding/complete': { call: completeOnboarding, asks: '/onboarding/complete' },
  'POST /onboarding/skip': { call: skipOnboarding, asks: '/onboarding/skip' },

  'GET /profile/risk-overrides': { call: getRiskOverrides, asks: '/profile/risk-overrides' },
  'PATCH /profile/risk-overrides': {
    call: (token) => updateRiskOverrides(token, { default_leverage: 7 }),
    asks: '/profile/risk-overrides',
    sends: { default_leverage: 7 },
  },
  'DELETE /profile/risk-overrides': { call: resetRiskOverrides, asks: '/profile/risk-overrides' },

  'GET /profile/api-credentials': { call: listApiCredentials, asks: '/profile/api-credentials' },
  'POST /profile/api-credentials': {
    call: (token) => addApiCredential(token, exchangeKey),
    asks: '/profile/api-credentials',
    sends: exchangeKey,
  },
  'PATCH /profile/api-credentials/{exchange}/account-mode': {
    call: (token) => setCredentialAccountMode(token, 'bybit', 'split'),
    asks: '/profile/api-credentials/bybit/account-mode',
    sends: { account_mode: 'split' },
  },
  'DELETE /profile/api-credentials/{exchange}/{mode}': {
    call: (token) => deleteApiCredential(token, 'okx', 'demo'),
    asks: '/profile/api-credentials/okx/demo?slot_type=single_or_manual',
  },
  'POST /api-keys/test': { call: (token) => testApiKey(token, storedKey), asks: '/api-keys/test', sends: storedKey },
  'GET /api-keys/permissions/{exchange}/{mode}': {
    call: (token) => getApiKeyPermissions(token, 'bybit', 'live'),
    asks: '/api-keys/permissions/bybit/live',
  },
  'GET /exchanges/list': {
    call: (token) => getExchangeList(token, true),
    asks: '/exchanges/list?implemented_only=true',
  },
  'GET /admin/exchange-health': { call: getExchangeHealth, asks: '/admin/exchange-health' },
} satisfies OperationCalls;
