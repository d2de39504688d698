import { goTo, safeInternalPath } from '#base/address';
import { isObject, textOf } from '#base/jsonText';
import type { Stop } from '#base/Stop';

/** Goes where a pressed notification leads, without loading the page anew; the worker hears that it has. */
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
