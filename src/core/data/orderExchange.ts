import { liveAnswer } from '#core/query/liveAnswer';
import { derive, type LiveValue } from '#core/query/liveValue';
import { preferredExchange } from './preferredExchange';
import { profileQuery } from './profile';

const profile = liveAnswer(profileQuery());

/**
 * Where the user's orders go. Empty until their profile has said so: the exchange that screens fall back on meanwhile may
 * be another of theirs.
 */
export const orderExchange: LiveValue<string> = derive([profile, preferredExchange], () =>
  profile.read()?.data ? preferredExchange.read() : '',
);
