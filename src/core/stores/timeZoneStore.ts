import { createStore } from '#base/createStore';

/** The zone that most of our users live in, until somebody's own is known. */
export const DEFAULT_TIME_ZONE = 'Asia/Jakarta';

/** Whether the browser can format dates in it. */
export function isKnownZone(name: unknown): name is string {
  try {
    return typeof name === 'string' && Boolean(new Intl.DateTimeFormat('en-US', { timeZone: name }));
  } catch {
    return false;
  }
}

/** The zone of every date on screen. It is kept, so that the next start has the right days from the first request on. */
export const timeZoneStore = createStore<{ readonly zone: string }>(
  { name: 'cv.timeZone', keep: 'local', perUser: true, check: ({ zone }) => isKnownZone(zone) },
  () => ({ zone: DEFAULT_TIME_ZONE }),
);
