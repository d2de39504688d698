import { derive, type LiveValue } from '#core/query/liveValue';
import { liveProfile } from './liveProfile';
import { preferredExchange } from './preferredExchange';

/**
 * The exchange that the user's orders go to. Empty until the profile is loaded, since `preferredExchange` may name
 * another one until then.
 */
export const orderExchange: LiveValue<string> = derive([liveProfile, preferredExchange], () =>
  liveProfile.read()?.data ? preferredExchange.read() : '',
);
