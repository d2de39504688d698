import type { OperationKey } from '#records/operations';

/** Calls an operation through the client's own function, and says which request that must send. */
export interface OperationCall {
  readonly call: (token: string) => Promise<unknown>;
  /** Path and query after `/api/v1`, where they differ from the operation's own path. */
  readonly asks?: string;
  readonly sends?: object;
}

export type OperationCalls = { readonly [Key in OperationKey]?: OperationCall };
