import { forgetPersistedCache } from '#core/query/persistedCache';
import { forgetUpnlSeries } from '#core/stores/upnlSeries';
import { authStore } from './authStore';

/** Takes positions, orders and the course of their profit off the device: who opens this browser next must not find them. */
export function forgetTrades(): void {
  forgetPersistedCache();
  forgetUpnlSeries();
}

/** Called once, at start: they go whenever a session ends, by hand or from elsewhere. */
export function forgetTradesWithSession(): void {
  authStore.subscribe(({ user }, before) => {
    if (before.user && !user) forgetTrades();
  });
}
