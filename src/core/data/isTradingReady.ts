import type { QueryState } from '@tanstack/react-query';
import { isSignedIn } from '#core/query/isSignedIn';
import { liveAnswer } from '#core/query/liveAnswer';
import { derive, type LiveValue } from '#core/query/liveValue';
import { credentialsQuery } from './exchangeKeys';
import { profileQuery } from './profile';

const profile = liveAnswer(profileQuery());
const credentials = liveAnswer(credentialsQuery());

const isLoading = (state: QueryState | undefined) => state?.data === undefined && state?.fetchStatus === 'fetching';

/** True for who has an exchange to trade on: a stored key, or the role of an administrator. */
export const isTradingReady: LiveValue<boolean> = derive([isSignedIn, profile, credentials], () => {
  const user = profile.read();
  const keys = credentials.read();
  if (!isSignedIn.read() || isLoading(user) || isLoading(keys)) return false;
  return user?.data?.role === 'admin' || Boolean(keys?.data?.items?.length);
});
