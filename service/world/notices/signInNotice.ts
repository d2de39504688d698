import type { Notice } from './createInbox';

/** Tells a user that somebody has signed in from a device that was never seen with them. */
export const signInNotice = (device: string): Notice => ({
  category: 'Security',
  event_key: 'login',
  level: 'info',
  title: { id: 'Login dari perangkat baru', en: 'Sign-in from a new device' },
  body: { id: `${device}. Bukan kamu? Ganti kata sandi.`, en: `${device}. Not you? Change your password.` },
});
