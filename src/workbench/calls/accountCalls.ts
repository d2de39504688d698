/*
 * Maps account operations, from sign-in to exchange keys, to a call of the client function and the
 * request expected from it. Each key is the method and path of an operation. A function that needs
 * no more than the token stands there by itself; the others are wrapped to add sample arguments.
 * Where path parameters or a query come in, asks spells out the resulting address, and sends holds
 * the expected body. The samples at the top are shared between the call and its expectation, so
 * the two can't drift apart.
 */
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

/**
 * Used whole for both kinds of registration, while the password reset request takes just its
 * email.
 */
const newcomer = { email: 'workbench@corvane.test', password: 'a long password' };
/**
 * Kept apart from newcomer because linking sends it alone, while registering through Telegram
 * sends the two merged.
 */
const linkToken = { link_token: 'l' };
const secondFactor = { partial_token: 'p', totp_code: '000000' };
/**
 * Confirms two operations: switching the second factor off and making new recovery codes. Both
 * expect it unchanged as the body.
 */
const ownCode = { password: 'corvane-demo', code: '000000' };
const newPassword = { token: 'r', new_password: 'another long password' };
/**
 * The current password given here differs from the one that the login call below uses.
 */
const passwordChange = { current_password: 'wrong', new_password: 'another long password' };
const phoneSignIn = { code: 'c', code_verifier: 'v' };
/**
 * The const assertion keeps the two values as literal types; as plain strings they would not fit a
 * parameter that accepts certain names only.
 */
const storedKey = { exchange: 'bybit', mode: 'live' } as const;
const picture = () => new File([new Uint8Array([137, 80, 78, 71])], '', { type: 'image/png' });

/**
 * With satisfies, each key is checked against the known operations and each entry against
 * OperationCall, while the object keeps its exact keys. A mistyped path is a type error here.
 */
export const accountCalls = {
  'POST /auth/jwt/login': {
    // Signing in comes before there is a token, so the one offered to call is ignored. The same
    // holds for the other wrappers that take no parameter, such as registration and password
    // reset.
    call: () => loginWithPassword({ username: 'trader@corvane.test', password: 'corvane-demo' }),
    sends: { username: 'trader@corvane.test', password: 'corvane-demo' },
  },
  'GET /auth/users/me': { call: (token) => getCurrentUser(token) },
  'POST /auth/jwt/logout': { call: (token) => logoutSession(token) },
  'POST /auth/refresh': { call: (token) => refreshAccessToken(token) },
  'POST /auth/cookie/set': { call: (token) => authCookieSet(token) },
  'POST /auth/cookie/refresh': { call: () => authCookieRefresh() },
  'POST /auth/cookie/clear': { call: () => authCookieClear() },
  'POST /auth/register': { call: () => registerAccount(newcomer), sends: newcomer },
  'POST /auth/verify-email': { call: () => verifyEmail('v'), sends: { token: 'v' } },
  'POST /auth/resend-verify-email': { call: resendVerifyEmail },
  'POST /auth/password/reset/request': {
    // Passes the email alone: the password in newcomer must not be part of this request.
    call: () => requestPasswordReset({ email: newcomer.email }),
    sends: { email: newcomer.email },
  },
  'POST /auth/password/reset/confirm': { call: () => confirmPasswordReset(newPassword), sends: newPassword },
  'POST /auth/password/change': { call: (token) => changePassword(token, passwordChange), sends: passwordChange },
  'POST /auth/2fa/enable': { call: enableTwofa },
  'POST /auth/2fa/verify': { call: (token) => verifyTwofa(token, '000000'), sends: { code: '000000' } },
  'POST /auth/2fa/disable': { call: (token) => disableTwofa(token, ownCode), sends: ownCode },
  'POST /auth/2fa/recovery/regenerate': { call: (token) => regenerateRecoveryCodes(token, ownCode), sends: ownCode },
  'GET /auth/sessions': { call: listSessions },
  'DELETE /auth/sessions/{id}': { call: (token) => revokeSession(token, 'a/b'), asks: '/auth/sessions/a%2Fb' },
  'DELETE /auth/sessions': { call: revokeAllSessions },
  'POST /auth/login/oauth/app/exchange': { call: () => exchangeAppCode(phoneSignIn), sends: phoneSignIn },
  'GET /auth/telegram/status': { call: getTelegramStatus },
  'POST /auth/telegram/register': {
    // The body is flat: email, password and link_token side by side.
    call: () => registerTelegram({ ...newcomer, ...linkToken }),
    sends: { ...newcomer, ...linkToken },
  },
  'POST /auth/telegram/link': { call: (token) => linkTelegram(token, linkToken), sends: linkToken },
  'POST /auth/telegram/unlink': { call: unlinkTelegram },
  'POST /auth/oidc/telegram/2fa-complete': { call: () => completeTelegram2fa(secondFactor), sends: secondFactor },
  'POST /auth/oidc/telegram/link/start': {
    // The slash has to be escaped in the query, so "/" is expected as %2F. In the same way the
    // session id "a/b" above becomes a%2Fb; unescaped, it would read as two pieces of the path.
    call: (token) => startTelegramLink(token, '/'),
    asks: '/auth/oidc/telegram/link/start?next=%2F',
  },

  'GET /profile': { call: getProfile },
  'PATCH /profile': {
    // A single field is passed and a single field expected, so a client function that filled in
    // other profile fields would not match.
    call: (token) => updateProfile(token, { preferred_exchange: 'okx' }),
    sends: { preferred_exchange: 'okx' },
  },
  'GET /profile/preferences': { call: getPreferences },
  'PATCH /profile/preferences': {
    call: (token) => updatePreferences(token, { language: 'en' }),
    sends: { language: 'en' },
  },
  'GET /profile/readiness': { call: getReadiness },
  'GET /profile/avatar': { call: getAvatar },
  'POST /profile/avatar': { call: (token) => uploadAvatar(token, picture()) },
  'DELETE /profile/avatar': { call: deleteAvatar },
  'GET /profile/account/deletion': { call: getAccountDeletion },
  'POST /profile/account/deletion': { call: requestAccountDeletion },
  'DELETE /profile/account/deletion': { call: cancelAccountDeletion },
  'GET /onboarding/state': { call: getOnboardingState },
  'PATCH /onboarding/step': {
    call: (token) => updateOnboardingStep(token, { step: 1, completed_step: 'welcome' }),
    sends: { step: 1, completed_step: 'welcome' },
  },
  'POST /onboarding/complete': { call: completeOnboarding },
  'POST /onboarding/skip': { call: skipOnboarding },

  'GET /profile/risk-overrides': { call: getRiskOverrides },
  'PATCH /profile/risk-overrides': {
    // Again one field of many: the overrides that aren't named must stay out of the body.
    call: (token) => updateRiskOverrides(token, { default_leverage: 7 }),
    sends: { default_leverage: 7 },
  },
  'DELETE /profile/risk-overrides': { call: resetRiskOverrides },

  'GET /profile/api-credentials': { call: listApiCredentials },
  'POST /profile/api-credentials': { call: (token) => addApiCredential(token, exchangeKey), sends: exchangeKey },
  'PATCH /profile/api-credentials/{exchange}/account-mode': {
    // The arguments part ways: the exchange goes into the path, and "split" goes into the body
    // under the name account_mode.
    call: (token) => setCredentialAccountMode(token, 'bybit', 'split'),
    asks: '/profile/api-credentials/bybit/account-mode',
    sends: { account_mode: 'split' },
  },
  'DELETE /profile/api-credentials/{exchange}/{mode}': {
    // The call names no slot type, yet the address must carry slot_type=single_or_manual, which
    // the client function has to add by itself.
    call: (token) => deleteApiCredential(token, 'okx', 'demo'),
    asks: '/profile/api-credentials/okx/demo?slot_type=single_or_manual',
  },
  'POST /api-keys/test': { call: (token) => testApiKey(token, storedKey), sends: storedKey },
  'GET /api-keys/permissions/{exchange}/{mode}': {
    // Both arguments fill placeholders of the path, in the order exchange, then mode.
    call: (token) => getApiKeyPermissions(token, 'bybit', 'live'),
    asks: '/api-keys/permissions/bybit/live',
  },
  'GET /exchanges/list': { call: getExchangeList },
  'GET /admin/exchange-health': { call: getExchangeHealth },
} satisfies OperationCalls;
