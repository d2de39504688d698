import type { Notice } from './createInbox';

/** Notice of a newly stored exchange key. */
export const keyNotice = (exchange: string): Notice => ({
  category: 'Security',
  event_key: 'apikey',
  level: 'warning',
  title: { id: 'API key ditambahkan', en: 'API key added' },
  body: { id: `Key ${exchange} baru tersimpan di akunmu.`, en: `A new ${exchange} key was stored in your account.` },
});
