import type { Empty, Unread } from './operation';
import type { IsoTime } from './units';

export interface SessionUser {
  readonly id: string;
  readonly email: string;
  readonly role: string;
  readonly is_superuser: boolean;
}

export interface AccessToken {
  readonly access_token: string;
}

export interface PasswordCredentials {
  readonly username: string;
  readonly password: string;
  readonly totp_code?: string;
}

/** One sign-in of the user, on one device. */
export interface SessionItem {
  readonly id: string;
  readonly is_current: boolean;
  readonly device_label: string | null;
  readonly user_agent: string | null;
  readonly ip_address: string | null;
  readonly last_seen_at: IsoTime;
}

export interface TelegramLinkStatus {
  readonly linked: boolean;
  /** Whether the service offers linking at all. */
  readonly configured: boolean;
  readonly telegram_id: string | null;
  readonly bot_username: string | null;
}

/** Shown once while the user sets up two-factor sign-in; never stored on the device. */
export interface TwofaSetup {
  readonly provisioning_uri: string;
  readonly secret: string;
  readonly recovery_codes: readonly string[];
}

/** A wrong password, code or link is refused with a 400, because a 401 would end the caller's session. */
export interface AuthOperations {
  /** The only URL-encoded body. Unlike below, a wrong password is a 401. */
  'POST /auth/jwt/login': { answer: AccessToken; body: PasswordCredentials; bearer: 'none' };
  'GET /auth/users/me': { answer: SessionUser };
  'POST /auth/jwt/logout': { answer: Empty };
  /** Renews the bearer token that the call is made with. */
  'POST /auth/refresh': { answer: AccessToken };
  'POST /auth/cookie/set': { answer: Empty };
  /** Identifies the user by the cookie alone. */
  'POST /auth/cookie/refresh': { answer: AccessToken; bearer: 'none' };
  'POST /auth/cookie/clear': { answer: Empty; bearer: 'none' };

  'POST /auth/register': {
    answer: Unread;
    body: { readonly email: string; readonly password: string; readonly referral_code?: string };
    bearer: 'none';
  };
  'POST /auth/verify-email': { answer: Unread; body: { readonly token: string }; bearer: 'none' };
  'POST /auth/resend-verify-email': { answer: { readonly sent: boolean; readonly already_verified: boolean } };
  'POST /auth/password/reset/request': { answer: Unread; body: { readonly email: string }; bearer: 'none' };
  'POST /auth/password/reset/confirm': {
    answer: Unread;
    body: { readonly token: string; readonly new_password: string };
    bearer: 'none';
  };
  'POST /auth/password/change': {
    answer: Empty;
    body: { readonly current_password: string; readonly new_password: string };
  };

  'POST /auth/2fa/enable': { answer: TwofaSetup };
  'POST /auth/2fa/verify': { answer: { readonly enabled: boolean }; body: { readonly code: string } };
  'POST /auth/2fa/disable': { answer: Empty; body: { readonly password: string; readonly code: string | null } };
  'POST /auth/2fa/recovery/regenerate': {
    answer: Pick<TwofaSetup, 'recovery_codes'>;
    body: { readonly password: string; readonly code: string };
  };

  'GET /auth/sessions': { answer: { readonly items: readonly SessionItem[] } };
  'DELETE /auth/sessions/{id}': { answer: Unread };
  'DELETE /auth/sessions': { answer: { readonly revoked: number } };

  /** Second step of the browser sign-in of the phone app. */
  'POST /auth/login/oauth/app/exchange': {
    answer: AccessToken;
    body: { readonly code: string; readonly code_verifier: string };
    bearer: 'none';
  };
  'GET /auth/telegram/status': { answer: TelegramLinkStatus };
  'POST /auth/telegram/register': {
    answer: AccessToken;
    body: { readonly email: string; readonly password: string; readonly link_token: string };
    bearer: 'none';
  };
  'POST /auth/telegram/link': {
    answer: { readonly was_already_linked: boolean; readonly username: string | null; readonly sync_ok: boolean };
    body: { readonly link_token: string };
  };
  'POST /auth/telegram/unlink': { answer: Unread };
  'POST /auth/oidc/telegram/2fa-complete': {
    answer: AccessToken;
    body: { readonly partial_token: string; readonly totp_code: string };
    bearer: 'none';
  };
  'POST /auth/oidc/telegram/link/start': {
    answer: { readonly authorize_url: string };
    query: { readonly next: string };
  };
}
