import type { Notice } from './createInbox';

/** Tells the owner of an account that somebody has stored a key there. */
export const keyNotice = (exchange: string): Notice => ({
  category: 'Security',
  event_key: 'apikey',
  level: 'warning',
  title: 'API key ditambahkan',
  body: `Key ${exchange} baru tersimpan di akunmu.`,
});
