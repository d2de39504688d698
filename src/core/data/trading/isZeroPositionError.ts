import { readApiError } from '#core/http/readApiError';

/** The exchange no longer has the position that the service was to act on. */
export const isZeroPositionError = (error: unknown) => readApiError(error)?.code === 'ZERO_POSITION';
