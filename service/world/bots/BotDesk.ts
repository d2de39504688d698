import type { Direction, UnixSeconds } from '#records/units';
import type { Words } from '#service/words';
import type { Bot, BotReason, BotStatus, DcaSettings, GridSettings } from './Bot';
import type { BotOrder } from './BotOrder';

/** Something that a bot bought or sold. */
export interface BotFill {
  readonly type: 'fill';
  readonly at: UnixSeconds;
  readonly act: 'open' | 'close';
  /** Of the position: a short is opened by a sale. */
  readonly direction: Direction;
  /** As that of its lot; null when all was closed at once. */
  readonly level: number | null;
  readonly price: number;
  readonly quantity: number;
  readonly reason: BotReason;
  /** What it earned after all costs; 0 for an opening. */
  readonly pnl: number;
  /** The bot's whole result after it, open lots included. */
  readonly result: number;
}

/** Something else that a bot did, or that was done to it. */
export interface BotNote {
  readonly type: 'deployed' | 'started' | 'changed' | 'paused' | 'stopped' | 'halted' | 'refused';
  readonly at: UnixSeconds;
  readonly reason: BotReason;
  /** Why the exchange refused an order, or which limit of its owner makes the bot rest. */
  readonly text: Words | null;
}

export type BotEntry = BotFill | BotNote;

/** What its owner can change while it lives. It counts from the next order on. */
export type SettingsChange<Kind extends GridSettings | DcaSettings> = Partial<
  Pick<Kind, 'plan' | 'sent' | 'brakes' | 'leverage'>
>;

/** Paid (below 0) or received. */
export interface Costs {
  readonly fee: number;
  readonly funding: number;
}

/**
 * The bots of an account (`account.bots`), or those that trade with nothing. Everything is done at once and at the
 * account's time, money and log included; let the account advance before. An id that is not there is refused with 404.
 */
export interface BotDesk {
  /** Newest first. */
  all(): readonly Bot[];
  get(id: string): Bot;
  /** Those that were removed, newest first. The journal still knows what they earned. */
  gone(): readonly Bot[];
  /** All that has happened to it, oldest first. It stays when the bot is reset, and goes with the bot. */
  log(id: string): readonly BotEntry[];
  /** All prices at which it does something. What waits at the exchange are its `open` and `close` orders. */
  orders(bot: Bot): readonly BotOrder[];
  /** What its open lots would earn if it sold them now, after all costs. */
  openResult(bot: Bot): number;
  /** All that it has paid since it was deployed, for open lots too. */
  costs(bot: Bot): Costs;

  /** Makes a bot that waits for its activation. Refused where somebody else trades the pair, as `start` is. */
  add(settings: GridSettings | DcaSettings): Bot;
  changeGrid(id: string, change: SettingsChange<GridSettings>): Bot;
  changeDca(id: string, change: SettingsChange<DcaSettings>): Bot;
  /** Activates it, or lets it go on. Tells why it buys nothing yet, when something keeps it from that. */
  start(id: string): Words | null;
  /**
   * It opens nothing more. Paused, it still sells at its prices; stopped, it leaves what it holds alone, and only the
   * exchange may liquidate that.
   */
  rest(id: string, status: Extract<BotStatus, 'paused' | 'stopped'>): Bot;
  /** A DCA bot buys once more, whatever its schedule. False when the exchange refused it. */
  buyNow(id: string): boolean;
  /** Sells all that it holds at the market, and makes it as it was when it was deployed. */
  reset(id: string): Bot;
  /** Sells all that it holds at the market, and forgets it. */
  remove(id: string): void;
}
