/*
 * Handles registration, the confirmation of an address, and forgotten or changed passwords. The
 * two kinds of link work alike: a ticket is issued for a user and mailed, and the token that comes
 * back is taken to find the user again. Both ways to a new password end in `changePassword`, after
 * `checkPassword` has accepted it.
 */
import { type Routes, refuse } from '#service/http';
import { checkPassword } from '#service/people/checkPassword';
import type { Access } from '#service/people/createAccess';
import { createTickets } from '#service/people/createTickets';
import { register } from '#service/people/register';
import { readText } from '#service/readText';

const DAY_MINUTES = 24 * 60;
const HOUR_MINUTES = 60;

/** Registration, confirmation of the e-mail address, and passwords. */
export function passwordRoutes(access: Access): Routes {
  const { people, sessions, sendMail } = access;
  // A confirmation link lasts a day and a reset link an hour. Each kind has its own tickets. They
  // are created once per call of `passwordRoutes`, so a token issued by one request can be taken
  // by a later one.
  const verifications = createTickets<string>('VERIFY_TOKEN', DAY_MINUTES, access.now);
  const resets = createTickets<string>('RESET_TOKEN', HOUR_MINUTES, access.now);

  function sendVerification(user: string): void {
    sendMail({
      to: people.get(user).profile.email,
      subject: 'Confirm your e-mail address',
      text: 'Open this link to confirm that the address is yours:',
      path: `/verify-email?token=${verifications.issue(user)}`,
    });
  }

  /** Changes a password and ends all sessions, because somebody else may have known the old one. */
  function changePassword(user: string, password: string): void {
    people.change(user, { password });
    sessions.endAll(user);
  }

  return {
    'POST /auth/register': ({ body, request }) => {
      // Registration comes first: if it throws, no e-mail is sent.
      const id = register(access, body, request);
      sendVerification(id);
      return { id };
    },

    'POST /auth/verify-email': ({ body }) => {
      // Taking the ticket uses it up, so the same link can't confirm twice. It also names the
      // user, which is why no sign-in is needed.
      const { profile } = people.get(verifications.take(readText('token', body.token)));
      people.change(profile.id, { profile: { ...profile, email_verified: true } });
      return { email: profile.email };
    },

    'POST /auth/resend-verify-email': ({ caller }) => {
      const { email_verified } = people.get(caller.id).profile;
      // A confirmed address gets no further e-mail, and the answer then says `sent: false`.
      if (!email_verified) sendVerification(caller.id);
      return { sent: !email_verified, already_verified: email_verified };
    },

    // The answer is the same for unknown addresses, so that nobody can find out who has an account.
    'POST /auth/password/reset/request': ({ body }) => {
      const person = people.findByEmail(readText('email', body.email));
      if (person)
        sendMail({
          to: person.profile.email,
          subject: 'Choose a new password',
          text: 'Open this link to choose a new password:',
          path: `/reset-password?token=${resets.issue(person.profile.id)}`,
        });
      return { accepted: true };
    },

    'POST /auth/password/reset/confirm': ({ body }) => {
      const password = readText('new_password', body.new_password);
      // The password is checked before the ticket is taken. One that is too short leaves the
      // ticket unused, so the user can try again with the same link.
      checkPassword(password);
      changePassword(resets.take(readText('token', body.token)), password);
      return { changed: true };
    },

    'POST /auth/password/change': ({ caller, body }) => {
      if (people.get(caller.id).password !== body.current_password)
        throw refuse(400, 'PASSWORD_WRONG', { id: 'Kata sandi saat ini salah.', en: 'The current password is wrong.' });
      const password = readText('new_password', body.new_password);
      checkPassword(password);
      // This ends the caller's own session as well, so they have to sign in again with the new
      // password.
      changePassword(caller.id, password);
    },
  };
}
