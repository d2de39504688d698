import { derive, type LiveValue } from '#core/query/liveValue';
import { liveProfile } from './liveProfile';
import { preferredExchange } from './preferredExchange';

/**
 * Where the user's orders go. Empty until their profile has said so: the exchange that screens fall back on meanwhile may
 * be another of theirs.
 */
export const orderExchange: LiveValue<string> = derive([liveProfile, preferredExchange], () =>
  liveProfile.read()?.data ? preferredExchange.read() : '',
);
