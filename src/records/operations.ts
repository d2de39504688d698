import type { AuthOperations } from './auth';
import type { MarketOperations } from './market';
import type { ProfileOperations } from './profile';
import type { SystemOperations } from './system';
import type { TradingOperations } from './trading';

/**
 * Every operation of the service, by method and path after `/api/v1`. The client's functions and the local service's
 * routes both take their types from here, so that neither can drift.
 */
export interface Operations
  extends AuthOperations,
    ProfileOperations,
    MarketOperations,
    SystemOperations,
    TradingOperations {}

export type OperationKey = keyof Operations;

/** What an operation names under one of its entries, or never: `Part<'PATCH /profile', 'body'>`. */
export type PartOf<Key extends OperationKey, Entry extends string> = Entry extends keyof Operations[Key]
  ? Operations[Key][Entry]
  : never;
