/*
 * Holds the sample bodies that the call maps hand to the client functions, mostly using the same
 * object again as the body they expect. An edit here therefore changes both sides at once, and a
 * function that altered its argument would alter the expectation too. The type annotations make
 * the compiler report a body that no longer fits its record. Prices are decimal strings in orders,
 * price alerts and zone watches, but numbers in signals, zones and drawings.
 */
import type { NewAlert, NewProximityAlert, NewZoneWatch } from '#records/alerts';
import type { StoredDrawing } from '#records/chart';
import type { DcaUpdateRequest } from '#records/dcaBots';
import type { NewCredential } from '#records/exchangeKeys';
import type { GridBacktestRequest } from '#records/gridBots';
import type { PlaybookRequest, TradeReview } from '#records/journal';
import type { NotificationPreferences } from '#records/notifications';
import type { PayoutTarget } from '#records/referral';
import type { SignalPreviewRequest } from '#records/signals';
import type { ComputeSlRequest, OrderDraft } from '#records/trading';
import { USUAL_GRID } from '#records/usualBots';
import type { ZoneRequest } from '#records/zones';

/** Small, valid request bodies for the calls of this folder. */

export const order: OrderDraft = {
  pair: 'XRPUSDT',
  exchange: 'bybit',
  source: 'MANUAL',
  direction: 'long',
  type: 'limit',
  qty: '100',
  price: '0.5',
  leverage: 5,
  risk_auto_mode: false,
  sl_price: '0.45',
  tp_price: '0.6',
};

/**
 * Holds the entry and the multiplier but no stop price, because the stop is what this request asks
 * for.
 */
export const stopRequest: ComputeSlRequest = {
  pair: 'BTCUSDT',
  exchange: 'bybit',
  direction: 'long',
  entry_price: '80000',
  atr_multiplier: '1.00',
};

/**
 * Sent as it stands, with the nested `detail` object intact.
 */
export const payoutTarget: PayoutTarget = { jenis: 'kripto', detail: { jaringan: 'TRC20', alamat: 'T123' } };

/**
 * The prices must suit the direction: for a BUY the stop of 18 lies below the entry of 20 and the
 * target of 24 above it. That risks 2 to gain 4. tradingCalls also spreads this object into the
 * signal it submits.
 */
export const signal: SignalPreviewRequest = {
  mode: 'pending',
  symbol: 'LTCUSDT',
  direction: 'BUY',
  entry: 20,
  sl: 18,
  tps: [24],
  band_mode: 'limit_zone',
};

/**
 * `zone_low` must stay below `zone_high`, here 40 and 42. The timeframe is written 'H1' in this
 * body, while the chart and rating queries write theirs as '60'.
 */
export const zone: ZoneRequest = {
  symbol: 'SOLUSDT',
  direction: 'BUY',
  zone_low: 40,
  zone_high: 42,
  tf: 'H1',
  wick_filter: true,
  tp_mode: 'fixed',
  rr: '1:2',
  expire_hours: 24,
  leverage: 5,
};

/**
 * The target is a string, so it reaches JSON as "9000" in quotes.
 */
export const alert: NewAlert = {
  type: 'price',
  pair: 'ETHUSDT',
  exchange: 'bybit',
  direction: 'above',
  target_price: '9000',
};

/**
 * Has no `type`, unlike the plain price alert, and accepts 'any' as its direction. It is posted to
 * a path of its own.
 */
export const proximityAlert: NewProximityAlert = {
  pair: 'ETHUSDT',
  exchange: 'bybit',
  direction: 'any',
  target_price: '9000',
  proximity_pct: '2',
};

/**
 * Each event has its own flag, and one is false so that both values occur. The two nulls are
 * written out because JSON keeps them, whereas an undefined field would vanish.
 */
export const zoneWatch: NewZoneWatch = {
  pair: 'ETHUSDT',
  exchange: 'bybit',
  zone_low: '900',
  zone_high: '950',
  events: { approach: true, touch_near: true, touch_far: false },
  source: 'manual',
  source_ref: null,
  expires_at: null,
};

/**
 * OKX keys come with a passphrase besides the key and the secret, so all three are filled in.
 */
export const exchangeKey: NewCredential = {
  exchange: 'okx',
  mode: 'demo',
  api_key: 'demo-workbench-key',
  api_secret: 'secret',
  passphrase: 'words',
  slot_type: 'single_or_manual',
};

/**
 * A single drawing; the call that saves it puts it into a list.
 */
export const drawing: StoredDrawing = { id: 'd1', type: 'horizontal', price: 80000 };

/**
 * Starts as a draft; the sample change in journalCalls sets the status to 'active'.
 */
export const playbook: PlaybookRequest = {
  name: 'Breakout',
  thesis: 'Strong closes go on.',
  criteria: [{ key: 'c1', label: 'Close above the range' }],
  target_r: 2,
  target_win_rate: 50,
  status: 'draft',
};

/**
 * `updated_at` is removed from the type, so adding it to this literal is a compile error.
 */
export const review: Omit<TradeReview, 'updated_at'> = {
  plan_followed: 'yes',
  mistake_tags: [],
  custom_tags: [],
  playbook_id: null,
  lesson: '',
};

/**
 * This is the client's form, which notificationPrefsToWire converts before sending. The level
 * 'inApp' of the event refers to the channel with that key above it. The quiet hours run past
 * midnight, from 22:00 to 07:00, but are switched off.
 */
export const notificationPreferences: NotificationPreferences = {
  channels: { inApp: { on: true, verified: true, addr: 'session' } },
  events: [
    { key: 'fill', cat: 'Trading', l: 'notifSettings.evtFillLabel', d: 'notifSettings.evtFillDesc', levels: ['inApp'] },
  ],
  quietHours: { on: false, from: '22:00', to: '07:00', critical: true },
  digestTime: '08:00',
  rateLimit: 0,
  dailyPricePairs: [],
  dailyPriceTime: '08:00',
  bigmovePairs: [],
  bigmovePct: 10,
  fundingThreshold: 0.1,
};

/**
 * Taken from the usual grid settings and placed in both the grid change and the DCA change, which
 * therefore share one value.
 */
const { breaker } = USUAL_GRID;

export const gridChange = { breaker };

/**
 * Limits that are not used are written as null and so remain in the JSON body. The range must run
 * upwards, here from 70000 to 90000.
 */
export const gridBacktest: GridBacktestRequest = {
  pair: 'BTCUSDT',
  exchange: 'bybit',
  range_low: '70000',
  range_high: '90000',
  grid_count: 10,
  capital: '500',
  tf: '60',
  direction: 'long',
  allocation_mode: 'equal',
  allocation_multiplier: null,
  grid_spacing_mode: 'geometric',
  stop_loss_pct: null,
  trailing_stop_pct: null,
  entry_trigger_price: null,
  leverage: 2,
  strategy_type: 'grid',
  period_days: 30,
  grid_take_profit_pct: null,
  max_dd_pct: '15',
  max_dd_action: 'close',
  trailing_up_levels: null,
  trailing_down_levels: null,
  daily_loss_limit: null,
  daily_loss_pct: null,
};

/**
 * The fields have to agree with one another: a null stop loss goes with `clear_stop_loss`, the
 * 'daily' interval leaves the hours and minutes null, and the fixed buy size leaves the multiplier
 * null.
 */
export const dcaChange: DcaUpdateRequest = {
  preset: 'custom',
  trend_filter_enabled: false,
  trend_filter_rules: [],
  breaker,
  stop_loss_pct: null,
  clear_stop_loss: true,
  amount_per_buy: '20',
  interval: 'daily',
  schedule_mode: 'manual',
  interval_hours: null,
  interval_minutes: null,
  combine_logic: 'AND',
  signal_filter_params: {},
  buy_size_mode: 'fixed_usd',
  dynamic_multiplier: null,
  exit_mode: 'tp_target',
  exit_value: '1.5',
  leverage: null,
  so_enabled: true,
  so_count: 4,
  so_size_usd: '20',
  price_deviation_pct: '1.5',
  step_scale: '1.2',
  volume_scale: '1.4',
  take_profit_pct: '1.5',
  cycle_mode: true,
  max_deal_hours: 0,
};
