import type { Empty } from './operation';

export interface SessionUser {
  readonly id: string;
  readonly email: string;
  readonly role: string;
  readonly is_superuser: boolean;
}

export interface AccessToken {
  readonly access_token: string;
}

export interface AuthOperations {
  /** The one body that is sent as a form. A wrong password is a 401. */
  'POST /auth/jwt/login': { answer: AccessToken; body: PasswordCredentials; bearer: 'none' };
  'GET /auth/users/me': { answer: SessionUser };
  'POST /auth/jwt/logout': { answer: Empty };
  /** Renews the bearer token itself. */
  'POST /auth/refresh': { answer: AccessToken };
  'POST /auth/cookie/set': { answer: Empty };
  /** Knows the user by the cookie alone. */
  'POST /auth/cookie/refresh': { answer: AccessToken; bearer: 'none' };
  'POST /auth/cookie/clear': { answer: Empty; bearer: 'none' };
}

export interface PasswordCredentials {
  readonly username: string;
  readonly password: string;
  readonly totp_code?: string;
}
