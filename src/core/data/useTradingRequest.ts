import { askAnew } from '#core/query/askAnew';
import { useLiveValue } from '#core/query/liveValue';
import { credentialsQuery } from './exchangeKeys';
import { profileQuery } from './profile';
import { accessFailure } from './tradingAccess';

interface Request {
  readonly isError: boolean;
  readonly isFetching: boolean;
  refetch(): unknown;
}

function askForAccess(): void {
  for (const { queryKey } of [profileQuery(), credentialsQuery()]) askAnew(queryKey);
}

/**
 * Status of a request that waits for keys and profile. If those could not be loaded, the request has failed too, and
 * `refetch` loads them.
 */
export function useTradingRequest(request: Request): Request {
  const failure = useLiveValue(accessFailure);
  return failure ? { isError: true, isFetching: failure === 'asking', refetch: askForAccess } : request;
}
