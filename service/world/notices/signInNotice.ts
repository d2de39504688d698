import type { Notice } from './createInbox';

/** Notice of a sign-in from a device that is new for the user. */
export const signInNotice = (device: string): Notice => ({
  category: 'Security',
  event_key: 'login',
  level: 'info',
  title: { id: 'Login dari perangkat baru', en: 'Sign-in from a new device' },
  body: {
    id: `${device}. Bukan kamu? Ganti kata sandi, lalu periksa API key dan token webhook.`,
    en: `${device}. Not you? Change your password, then check your API keys and webhook tokens.`,
  },
});
