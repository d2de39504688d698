import { classifyApiError } from '#core/http/classifyApiError';

/** The exchange no longer has the position that the service was to act on. */
export function isZeroPositionError(error: unknown): boolean {
  const classified = classifyApiError(error);
  return classified.kind === 'code' && classified.code === 'ZERO_POSITION';
}
