import { registerAccount, registerTelegram } from '#core/api/auth';
import { getRecaptchaToken } from '#core/session/getRecaptchaToken';
import { logIn } from '#core/session/logIn';
import { keepReferralCode, takeReferralCode } from '#core/session/referralCode';
import type { AccessToken } from '#records/auth';

export interface Registration {
  readonly email: string;
  readonly password: string;
  /** May be empty. */
  readonly referral: string;
  /** Proves which Telegram account the new user has. */
  readonly linkToken: string | null;
}

/**
 * Creates an account and signs in with it. `onRegistered` is called once the account exists, even if the sign-in fails.
 */
export async function register(
  { email, password, referral, linkToken }: Registration,
  onRegistered: () => void,
): Promise<AccessToken> {
  const rememberReferral = () => {
    takeReferralCode('');
    // The application claims the code as soon as it opens.
    keepReferralCode(referral);
    onRegistered();
  };
  if (linkToken) {
    const answer = await registerTelegram({ email, password, link_token: linkToken });
    rememberReferral();
    return answer;
  }
  const recaptcha = await getRecaptchaToken('register');
  await registerAccount({ email, password, ...(referral && { referral_code: referral }) }, recaptcha);
  rememberReferral();
  return logIn({ username: email, password });
}
