import { readApiError } from '#core/http/readApiError';

/** Whether the exchange no longer has the position. */
export const isZeroPositionError = (error: unknown) => readApiError(error)?.code === 'ZERO_POSITION';
