import { focusManager, QueryClient } from '@tanstack/react-query';

/** How long unused answers are kept, in memory and in the stored copy. */
export const KEEP_ANSWERS_MS = 24 * 60 * 60 * 1000;

/** Random for each page: after an outage all pages would otherwise retry at the same moment. */
const REPEAT_AFTER_MS = 500 + 1_000 * Math.random();

/**
 * The one cache of the service's answers. Requests run even if the browser reports to be offline: an order that is held
 * back and sent later would trade at another price.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      networkMode: 'always',
      retry: 1,
      retryDelay: REPEAT_AFTER_MS,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      gcTime: KEEP_ANSWERS_MS,
    },
    mutations: { networkMode: 'always', retry: false },
  },
});

// By default only a change of the page's visibility counts as a return to the page. A trader who comes back from the
// exchange's window beside this one needs fresh data too.
focusManager.setEventListener((lookAgain) => {
  const comeBack = () => lookAgain();
  window.addEventListener('focus', comeBack);
  document.addEventListener('visibilitychange', comeBack);
  return () => {
    window.removeEventListener('focus', comeBack);
    document.removeEventListener('visibilitychange', comeBack);
  };
});

// `QueryClientProvider` would do this. Without it nothing is refetched on focus, and requests that failed while the
// page was hidden stay paused.
queryClient.mount();

/**
 * Empties the cache when its user leaves. Unlike `clear`, it also resets the queries on screen, which are refetched.
 */
export function forgetAnswers(): void {
  queryClient.resetQueries();
  queryClient.removeQueries({ type: 'inactive' });
}
