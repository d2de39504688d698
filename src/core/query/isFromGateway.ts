import { isApiError } from '#core/http/apiError';
import { classifyApiError } from '#core/http/classifyApiError';
import { errorCodeOf } from '#core/http/errorEnvelope';

/** What a gateway answers when it has heard nothing from the service behind it. */
const GATEWAY_STATUSES: readonly number[] = [502, 503, 504];

const hasCode = (error: unknown) => errorCodeOf(error) !== null || classifyApiError(error).kind === 'code';

/** Whether a gateway speaks instead of the service, so that its words say nothing about what the service has done. */
export const isFromGateway = (error: unknown) =>
  isApiError(error) && GATEWAY_STATUSES.includes(error.status) && !hasCode(error);
