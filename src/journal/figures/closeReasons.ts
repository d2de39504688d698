import { CLOSE_REASON_SHORT_LABELS } from '#core/format/closeReasons';
import { MISSING } from '#core/format/writeNumber';
import type { BotUnit } from '#records/journal';

/** Labels for the close reasons of trades and bots: trading terms that are the same in every language. */
const CLOSE_REASON_LABELS: ReadonlyMap<string, string> = new Map([
  ...CLOSE_REASON_SHORT_LABELS,
  ['GRID_CLOSE', 'Grid close'],
  ['BOT_TP', 'Bot take profit'],
  ['BOT_TRAILING', 'Bot trailing TP'],
  ['BOT_TIMEOUT', 'Bot cycle timeout'],
  ['BOT_SL', 'Bot stop loss'],
  ['BOT_MANUAL', 'Bot manual exit'],
  ['BOT_STOP', 'Bot stopped'],
  ['BOT_MAXDD', 'Bot max drawdown'],
  ['BOT_DAILYLOSS', 'Bot daily loss limit'],
  ['BOT_CAPCAP', 'Bot capital cap'],
]);

export const closeReasonLabel = (code: string | null | undefined): string =>
  code ? (CLOSE_REASON_LABELS.get(code) ?? code) : MISSING;

/** Codes for the reasons of bots. Partial closings count like full ones. */
const BOT_REASON_CLOSE_CODES: ReadonlyMap<string | null, string> = new Map([
  ['tp', 'BOT_TP'],
  ['tp_target', 'BOT_TP'],
  ['partial_tp', 'BOT_TP'],
  ['trailing', 'BOT_TRAILING'],
  ['cycle_timeout', 'BOT_TIMEOUT'],
  ['partial_cycle_timeout', 'BOT_TIMEOUT'],
  ['soft_sl', 'BOT_SL'],
  ['sl', 'BOT_SL'],
  ['partial_soft_sl', 'BOT_SL'],
  ['partial_sl', 'BOT_SL'],
  ['manual', 'BOT_MANUAL'],
  ['terminate', 'BOT_STOP'],
  ['stop_close', 'BOT_STOP'],
  ['rcb_max_dd', 'BOT_MAXDD'],
  ['rcb_daily_loss', 'BOT_DAILYLOSS'],
  ['rcb_capital_cap', 'BOT_CAPCAP'],
]);

/** Close reason of a bot closing, as a code like those of trades. */
export const botCloseCode = ({ type, reason }: BotUnit): string =>
  type === 'grid_close' ? 'GRID_CLOSE' : (BOT_REASON_CLOSE_CODES.get(reason) ?? 'BOT_STOP');
