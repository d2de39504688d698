import type { QueryState } from '@tanstack/react-query';
import { isSignedIn } from '#core/query/isSignedIn';
import { liveAnswer } from '#core/query/liveAnswer';
import { derive, type LiveValue } from '#core/query/liveValue';
import { credentialsQuery } from './exchangeKeys';
import { liveProfile } from './liveProfile';

const credentials = liveAnswer(credentialsQuery());

const isLoading = (state: QueryState | undefined) => state?.data === undefined && state?.fetchStatus === 'fetching';

/**
 * Whether the user has an exchange to trade on: with a stored key, or as an administrator. Screens say "Connect an API
 * key first" only for `none`. While the page loads, and when the service fails, it is `unknown`.
 */
export const tradingAccess: LiveValue<'ready' | 'none' | 'unknown'> = derive(
  [isSignedIn, liveProfile, credentials],
  () => {
    const user = liveProfile.read();
    const keys = credentials.read();
    if (!isSignedIn.read() || isLoading(user) || isLoading(keys)) return 'unknown';
    if (user?.data?.role === 'admin' || keys?.data?.items?.length) return 'ready';
    return user?.data && keys?.data?.items ? 'none' : 'unknown';
  },
);

const hasFailed = (state: QueryState | undefined) => state?.data === undefined && Boolean(state?.errorUpdateCount);

/**
 * Set if keys or profile could not be loaded, so that `tradingAccess` is unknown: `asking` while they are refetched,
 * otherwise `resting`.
 */
export const accessFailure: LiveValue<'asking' | 'resting' | null> = derive([tradingAccess], () => {
  const asked = [liveProfile.read(), credentials.read()];
  if (tradingAccess.read() !== 'unknown' || !asked.some(hasFailed)) return null;
  return asked.some((state) => state?.fetchStatus === 'fetching') ? 'asking' : 'resting';
});
