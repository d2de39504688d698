/*
 * Switches two-step verification on and off for a signed-in user. Switching on takes two requests:
 * the first creates a secret and recovery codes and keeps them in `setups`, the second stores them
 * with the user once a code proves that the authenticator app has the secret. Until then the
 * account is unchanged. Switching off and renewing the recovery codes both go through `checkOwner`
 * first.
 */
import { randomBytes } from 'node:crypto';
import { Secret, TOTP } from 'otpauth';
import type { TwofaSetup } from '#records/auth';
import { type Routes, refuse } from '#service/http';
import type { Access } from '#service/people/createAccess';
import { isTotpCode } from '#service/people/isTotpCode';
import { readText } from '#service/readText';

/** Eight characters each, so that they fit into the field for the code of an authenticator app. */
const newRecoveryCodes = () => Array.from({ length: 8 }, () => randomBytes(4).toString('hex'));

export function twofaRoutes(access: Access): Routes {
  const { people, sessions } = access;
  /** Secrets and recovery codes that a user has seen but not confirmed yet. */
  const setups = new Map<string, Pick<TwofaSetup, 'secret' | 'recovery_codes'>>();

  // Throws unless both the password and the second factor are right, so callers must run it before
  // they change anything. The password comes first: with a wrong one the code is not even looked
  // at.
  function checkOwner(
    id: string,
    { password, code }: { readonly password: string; readonly code: string | null },
  ): void {
    if (people.get(id).password !== password)
      throw refuse(400, 'PASSWORD_WRONG', { id: 'Kata sandi saat ini salah.', en: 'The current password is wrong.' });
    if (!access.passesSecondFactor(id, readText('code', code)))
      throw refuse(400, 'INVALID_TOTP', {
        id: 'Kode salah atau kedaluwarsa.',
        en: 'The code is wrong or has expired.',
      });
  }

  return {
    'POST /auth/2fa/enable': ({ caller }) => {
      const { totpKey, profile } = people.get(caller.id);
      if (totpKey !== null)
        throw refuse(400, 'TWOFA_ALREADY_ON', {
          id: 'Verifikasi dua langkah sudah aktif.',
          en: 'Two-step verification is on already.',
        });
      // 20 bytes are 160 bits, which makes 32 characters in base32.
      const secret = new Secret({ size: 20 });
      const setup = { secret: secret.base32, recovery_codes: newRecoveryCodes() };
      // Starting again replaces the earlier setup, and codes made from the earlier secret stop
      // working.
      setups.set(caller.id, setup);
      return { ...setup, provisioning_uri: new TOTP({ issuer: 'Corvane', label: profile.email, secret }).toString() };
    },

    'POST /auth/2fa/verify': ({ caller, body }) => {
      const setup = setups.get(caller.id);
      if (!setup)
        throw refuse(400, 'TWOFA_NOT_STARTED', { id: 'Mulai lagi dari awal.', en: 'Start again from the beginning.' });
      const enabled = isTotpCode(setup.secret, readText('code', body.code), access.now());
      // A wrong code is answered with `enabled: false` and leaves the setup in place, so the user
      // can try the next code without scanning again.
      if (enabled) {
        people.change(caller.id, { totpKey: setup.secret, recoveryCodes: setup.recovery_codes });
        setups.delete(caller.id);
      }
      return { enabled };
    },

    'POST /auth/2fa/disable': ({ caller, body }) => {
      checkOwner(caller.id, body);
      people.change(caller.id, { totpKey: null, recoveryCodes: [] });
      // Comes after the change, so a failed check ends no session.
      sessions.endAll(caller.id);
    },

    'POST /auth/2fa/recovery/regenerate': ({ caller, body }) => {
      checkOwner(caller.id, body);
      const recovery_codes = newRecoveryCodes();
      // Replaces the whole list, so the old codes are gone at once.
      people.change(caller.id, { recoveryCodes: recovery_codes });
      return { recovery_codes };
    },
  };
}
