import type { Routes } from '#service/http';

/** Announcements to all users. */
export const announcementRoutes: Routes = {
  'GET /journal/broadcast-banner/active': ({ say }) => ({
    id: 'local-service',
    title: say({ id: 'Uang di sini tidak nyata', en: 'The money here is not real' }),
    body: say({
      id: 'Harga, order, dan saldo berasal dari layanan lokal di komputer ini.',
      en: 'Prices, orders and balances come from a local service on this computer.',
    }),
    level: 'info',
    dismissible: true,
  }),
};
