import type { Routes } from '#service/http';
import { PLAYBOOKS } from '#service/world/exchange/playbooks';

/** What the service has to say to everybody, and the names that the order panel offers. */
export const announcementRoutes: Routes = {
  'GET /journal/broadcast-banner/active': () => ({
    id: 'local-service',
    title: 'Uang di sini tidak nyata',
    body: 'Harga, order, dan saldo berasal dari layanan lokal di komputer ini.',
    level: 'info',
    dismissible: true,
  }),
  'GET /journal/playbooks/picker': ({ caller }) => ({ items: caller.id === 'trader' ? PLAYBOOKS : [] }),
};
