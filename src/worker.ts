import { isObject, parseJson, textOf } from '#base/jsonText';
import { safeInternalPath } from '#base/safeInternalPath';

/**
 * The service worker. Shows push messages, even while no page is open, and leads the user to what they are about. It
 * stores nothing and answers no request.
 */
declare const self: ServiceWorkerGlobalScope;

function showPushNotification(message: string): Promise<void> {
  const json = message === '' ? {} : parseJson(message);
  const { title, body, url, tag } = isObject(json) ? json : { body: message };
  const options = {
    body: textOf(body),
    icon: '/favicon.png',
    badge: '/favicon.png',
    tag: textOf(tag),
    data: { url: textOf(url) },
    timestamp: Date.now(),
  };
  return self.registration.showNotification(textOf(title) || 'Corvane', options);
}

const ANSWER_MS = 500;

/**
 * Asks an open page to go there itself, which keeps unsaved input and practice trading. A page that is asleep, or where
 * nobody is signed in, doesn't answer.
 */
function goesByItself(window: WindowClient, path: string): Promise<boolean> {
  return new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => resolve(true);
    setTimeout(() => resolve(false), ANSWER_MS);
    window.postMessage({ goTo: path }, [port2]);
  });
}

/** Null for a window that this worker does not control yet, since it can't be sent anywhere. */
async function navigate(window: WindowClient, path: string): Promise<WindowClient | null> {
  try {
    return await window.navigate(path);
  } catch {
    return null;
  }
}

async function focusOrOpenWindow(path: string): Promise<void> {
  const windows = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  // All pages are asked before one of them is reloaded.
  for (const window of windows) {
    if (path === '/' || (await goesByItself(window, path))) {
      await window.focus();
      return;
    }
  }
  for (const window of windows) {
    const there = await navigate(window, path);
    if (there) {
      await there.focus();
      return;
    }
  }
  await self.clients.openWindow(path);
}

self.addEventListener('push', (event) => event.waitUntil(showPushNotification(event.data?.text() ?? '')));

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(focusOrOpenWindow(safeInternalPath(event.notification.data?.url, self.location.origin)));
});
