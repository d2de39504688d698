import { createStore } from '#base/createStore';

/** The time zone of most users, until the user's own is known. */
export const DEFAULT_TIME_ZONE = 'Asia/Jakarta';

/** Whether the browser can format dates in this time zone. */
export function isKnownZone(name: unknown): name is string {
  try {
    return typeof name === 'string' && Boolean(new Intl.DateTimeFormat('en-US', { timeZone: name }));
  } catch {
    return false;
  }
}

/** The time zone of every date on screen. It is stored, so that the first requests after a start use the right days. */
export const timeZoneStore = createStore<{ readonly zone: string }>(
  { name: 'cv.timeZone', keep: 'local', perUser: true, check: ({ zone }) => isKnownZone(zone) },
  () => ({ zone: DEFAULT_TIME_ZONE }),
);
