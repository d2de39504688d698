import { focusManager, QueryClient } from '@tanstack/react-query';

/** How long an unused answer is kept, in memory as in its stored copy. */
export const KEEP_ANSWERS_MS = 24 * 60 * 60 * 1000;

/** Each page has its own: when the service has stumbled for all, they don't all ask again in the same moment. */
const REPEAT_AFTER_MS = 500 + 1_000 * Math.random();

/**
 * The one cache of the service's answers. Requests run even when the browser believes to be offline: an order that is
 * held back and sent later would trade at another price.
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

// The library looks only at whether the page is hidden. A trader who comes back from the exchange's window beside it
// wants to see what has happened too.
focusManager.setEventListener((lookAgain) => {
  const comeBack = () => lookAgain();
  window.addEventListener('focus', comeBack);
  document.addEventListener('visibilitychange', comeBack);
  return () => {
    window.removeEventListener('focus', comeBack);
    document.removeEventListener('visibilitychange', comeBack);
  };
});

// A provider would do this. Without it nothing is fetched on coming back, and what has failed meanwhile stays paused.
queryClient.mount();

/** Empties the cache when its user goes. Unlike `clear` it also reaches what is on screen, which is asked anew. */
export function forgetAnswers(): void {
  queryClient.resetQueries();
  queryClient.removeQueries({ type: 'inactive' });
}
