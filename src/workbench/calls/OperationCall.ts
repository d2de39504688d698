import type { OperationKey } from '#records/operations';

/** One call of an operation through the function that the client uses for it, and what must go to the service. */
export interface OperationCall {
  readonly call: (token: string) => Promise<unknown>;
  /** Path and query after `/api/v1`. */
  readonly asks: string;
  readonly sends?: object;
}

export type OperationCalls = { readonly [Key in OperationKey]?: OperationCall };
