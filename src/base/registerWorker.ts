/** The service worker that shows notifications. One that is registered already is answered as it is. */
export const registerWorker = (): Promise<ServiceWorkerRegistration> =>
  navigator.serviceWorker.register('/sw.js', { scope: '/' });
