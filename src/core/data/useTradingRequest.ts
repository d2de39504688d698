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
 * How a request stands that is only sent once keys and profile are known: when those have failed it has failed too, and
 * trying again asks for them.
 */
export function useTradingRequest(request: Request): Request {
  const failure = useLiveValue(accessFailure);
  return failure ? { isError: true, isFetching: failure === 'asking', refetch: askForAccess } : request;
}
