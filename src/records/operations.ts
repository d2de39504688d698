import type { AlertOperations } from './alerts';
import type { AuthOperations } from './auth';
import type { BotControlOperations } from './botControl';
import type { ChartOperations } from './chart';
import type { DcaOperations } from './dcaBots';
import type { EquityOperations } from './equity';
import type { ExchangeKeyOperations } from './exchangeKeys';
import type { GridOperations } from './gridBots';
import type { JournalOperations } from './journal';
import type { MarketOperations } from './market';
import type { NewsOperations } from './news';
import type { NotificationOperations } from './notifications';
import type { Operation } from './operation';
import type { ProfileOperations } from './profile';
import type { PromoOperations } from './promo';
import type { ReferralOperations } from './referral';
import type { RiskOperations } from './risk';
import type { SignalOperations } from './signals';
import type { SystemOperations } from './system';
import type { TradingOperations } from './trading';
import type { WatchlistOperations } from './watchlist';
import type { WebhookOperations } from './webhooks';
import type { ZoneOperations } from './zones';

/**
 * All operations of the service, by method and path below `/api/v1`. The client's functions and the routes of the local
 * service both take their types from this table, so they can't drift apart.
 */
export interface Operations
  extends AlertOperations,
    AuthOperations,
    BotControlOperations,
    ChartOperations,
    DcaOperations,
    EquityOperations,
    ExchangeKeyOperations,
    GridOperations,
    JournalOperations,
    MarketOperations,
    NewsOperations,
    NotificationOperations,
    ProfileOperations,
    PromoOperations,
    ReferralOperations,
    RiskOperations,
    SignalOperations,
    SystemOperations,
    TradingOperations,
    WatchlistOperations,
    WebhookOperations,
    ZoneOperations {}

type KeysOf<Table extends { readonly [Key in keyof Table]: Operation }> = keyof Table;

/** Method and path: 'GET /positions'. The compiler refuses a table with an entry that is no `Operation`. */
export type OperationKey = KeysOf<Operations>;

/** Type of one entry of an operation, or never: `PartOf<'PATCH /profile', 'body'>`. */
export type PartOf<Key extends OperationKey, Entry extends string> = Entry extends keyof Operations[Key]
  ? Operations[Key][Entry]
  : never;
