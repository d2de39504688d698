import type { ApiError } from '#core/http/apiError';

/** A refusal by the client. It has the shape of the service's refusals, so that it is never taken for a lost answer. */
export class NotSent extends Error implements ApiError {
  readonly status = 409;
  readonly detail = this.message;
}
