import { forgetPersistedCache } from '#core/query/persistedCache';
import { forgetUpnlSeries } from '#core/stores/upnlSeries';
import { authStore } from './authStore';

/**
 * Deletes positions, orders and the profit curve from the device, so that the next user of this browser does not find
 * them.
 */
export function forgetTrades(): void {
  forgetPersistedCache();
  forgetUpnlSeries();
}

/** To be called once at start. Forgets them whenever a session ends, by hand or from elsewhere. */
export function forgetTradesWithSession(): void {
  authStore.subscribe(({ user }, before) => {
    if (before.user && !user) forgetTrades();
  });
}
