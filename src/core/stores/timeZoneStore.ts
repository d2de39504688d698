import { createStore } from '#base/createStore';

/** The zone that most of our users live in, until somebody's own is known. */
export const DEFAULT_TIME_ZONE = 'Asia/Jakarta';

/** The zone of every date on screen; always one that the browser can format dates in. */
export const timeZoneStore = createStore<{ readonly zone: string }>({ name: 'timeZone', perUser: true }, () => ({
  zone: DEFAULT_TIME_ZONE,
}));
