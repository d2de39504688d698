import { goTo, safeInternalPath } from '#base/address';
import { isObject, textOf } from '#base/jsonText';
import type { Stop } from '#base/Stop';

/** Opens the page of a clicked notification without a reload, and confirms that to the service worker. */
export function followNotifications(): Stop | undefined {
  if (!('serviceWorker' in navigator)) return undefined;
  function follow({ data, ports }: MessageEvent): void {
    const path = isObject(data) ? textOf(data.goTo) : '';
    if (!path) return;
    goTo(safeInternalPath(path, window.location.origin));
    ports[0]?.postMessage('there');
  }
  navigator.serviceWorker.addEventListener('message', follow);
  return () => navigator.serviceWorker.removeEventListener('message', follow);
}
