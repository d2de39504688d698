import type { Direction, UnixSeconds } from '#records/units';
import type { Words } from '#service/words';
import type { Bot, BotReason, BotStatus, DcaSettings, GridSettings } from './Bot';
import type { BotOrder } from './BotOrder';

/** A buy or sale of a bot. */
export interface BotFill {
  readonly type: 'fill';
  readonly at: UnixSeconds;
  readonly act: 'open' | 'close';
  /** Direction of the position: a short is opened by a sale. */
  readonly direction: Direction;
  /** Level of the lot; null when all lots were closed at once. */
  readonly level: number | null;
  readonly price: number;
  readonly quantity: number;
  readonly reason: BotReason;
  /** Profit after all costs; 0 for an opening. */
  readonly pnl: number;
  /** Total result of the bot after this fill, open lots included. */
  readonly result: number;
}

/** Any other event of a bot. */
export interface BotNote {
  readonly type: 'deployed' | 'started' | 'changed' | 'paused' | 'stopped' | 'halted' | 'refused';
  readonly at: UnixSeconds;
  readonly reason: BotReason;
  /** Why the exchange refused an order, or the limit of its owner that pauses the bot. */
  readonly text: Words | null;
}

export type BotEntry = BotFill | BotNote;

/** Settings that the owner can change later. They apply from the next order on. */
export type SettingsChange<Kind extends GridSettings | DcaSettings> = Partial<
  Pick<Kind, 'plan' | 'sent' | 'brakes' | 'leverage'>
>;

/** Negative if paid, positive if received. */
export interface Costs {
  readonly fee: number;
  readonly funding: number;
}

/**
 * The bots of an account (`account.bots`), or those without real money. Every call takes effect at once, at the
 * account's present time, so the account has to be advanced before. Unknown ids are refused with 404.
 */
export interface BotDesk {
  /** Newest first. */
  all(): readonly Bot[];
  get(id: string): Bot;
  /** Removed bots, newest first. The journal still has their trades. */
  gone(): readonly Bot[];
  /** Everything that has happened to a bot, oldest first. `reset` keeps the log, `remove` deletes it. */
  log(id: string): readonly BotEntry[];
  /** All prices at which a bot does something. */
  orders(bot: Bot): readonly BotOrder[];
  /** Profit of its open lots if they were closed now, after all costs. */
  openResult(bot: Bot): number;
  /** All its costs since it was deployed, open lots included. */
  costs(bot: Bot): Costs;

  /**
   * Adds a bot that waits for its activation. An account refuses this, and `start`, if the pair is traded in another
   * way.
   */
  add(settings: GridSettings | DcaSettings): Bot;
  changeGrid(id: string, change: SettingsChange<GridSettings>): Bot;
  changeDca(id: string, change: SettingsChange<DcaSettings>): Bot;
  /** Activates a bot, or continues it. Returns the reason if something keeps it from buying yet. */
  start(id: string): Words | null;
  /**
   * Keeps a bot from opening anything. A paused one still closes at its prices. A stopped one leaves its lots open,
   * unless it is liquidated or reaches a drawdown limit that closes them.
   */
  rest(id: string, status: Extract<BotStatus, 'paused' | 'stopped'>): Bot;
  /** Makes a DCA bot buy once more, whatever its schedule. False if that was refused. */
  buyNow(id: string): boolean;
  /**
   * Closes all lots at the market price, and returns the bot to its state after the deployment. Its result stays until
   * it is activated.
   */
  reset(id: string): Bot;
  /** Closes all lots at the market price, and removes the bot. */
  remove(id: string): void;
}
