import { roundDecimal } from '#base/roundDecimal';
import type { BotEvent } from '#records/bots';
import type { DcaFill } from '#records/dcaBots';
import { opposite, toTradeSide } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { Words } from '#service/words';
import type { Bot, BotReason } from './Bot';
import type { BotEntry, BotFill, BotNote } from './BotDesk';

/** Reasons that have another name in a bot's events. */
const REASONS: { readonly [Reason in BotReason]?: string } = {
  trailing: 'trailing_stop',
  stop_close: 'manual',
  terminate: 'manual',
};
const reasonOf = (reason: BotReason) => REASONS[reason] ?? reason;

/** Value of a fill in dollars. It has eight decimals, because averages are calculated from it. */
const worth = ({ price, quantity }: BotFill) => roundDecimal(price * quantity, 8);

/** Number of a grid's level for the client, counted from 1. 0 stands for none. */
const numberOf = (level: number | null) => (level === null ? 0 : level + 1);

function gridFill(fill: BotFill, capital: number): BotEvent {
  const { at, act, direction, level, price, quantity, reason, pnl, result } = fill;
  return {
    event_type: 'level_order_filled',
    ts: at,
    detail: {
      side: toTradeSide(act === 'open' ? direction : opposite(direction)),
      price,
      qty: quantity,
      level_id: numberOf(level),
      pnl_realized_delta: pnl,
      equity_after: roundDecimal(capital + result, 2),
      exchange_filled_at: at,
      ...(reason !== 'plan' && { reason: reasonOf(reason) }),
    },
  };
}

function dcaFill(fill: BotFill): BotEvent {
  const { at: ts, act, direction, price, quantity, reason, pnl } = fill;
  if (act === 'open') {
    const detail = { side: toTradeSide(direction), price, qty: quantity, usd_spent: worth(fill) };
    return { event_type: 'dca_buy_fill', ts, detail };
  }
  const isByHand = reasonOf(reason) === 'manual';
  return {
    event_type: isByHand ? 'position_closed' : 'dca_exit_fill',
    ts,
    detail: {
      side: toTradeSide(opposite(direction)),
      price,
      qty: quantity,
      reason: reasonOf(reason),
      exit_price: price,
      exit_qty: quantity,
      exit_usd: worth(fill),
      pnl_usd: pnl,
    },
  };
}

const NOTES: { readonly [Type in BotNote['type']]: string } = {
  deployed: 'bot_deploy',
  started: 'bot_start',
  changed: 'bot_update',
  paused: 'bot_pause',
  stopped: 'bot_stop',
  halted: 'bot_stop',
  refused: 'level_order_place_fail',
};

/** Added to the limit of its owner, or the missing exchange key, that has paused a bot. */
const RESUMES: Words = {
  id: ' Bot lanjut sendiri begitu ini tidak berlaku lagi.',
  en: ' The bot resumes by itself once this no longer applies.',
};

function noteEvent({ type, at, reason, text }: BotNote, { kind }: Bot, say: (words: Words) => string): BotEvent {
  const event_type = type === 'refused' && kind === 'dca' ? 'dca_buy_error' : NOTES[type];
  if (type === 'refused' && text) return { event_type, ts: at, detail: { error: say(text) } };
  return { event_type, ts: at, detail: { reason: text ? say(text) + say(RESUMES) : reasonOf(reason) } };
}

/** An entry of a bot's log as the client gets it. */
export function botEvent(entry: BotEntry, bot: Bot, say: (words: Words) => string): BotEvent {
  if (entry.type !== 'fill') return noteEvent(entry, bot, say);
  return bot.kind === 'grid' ? gridFill(entry, bot.plan.capital) : dcaFill(entry);
}

/** Buys of a DCA bot, oldest first. */
export const dcaFills = (log: readonly BotEntry[]): DcaFill[] =>
  log.flatMap((entry) =>
    entry.type === 'fill' && entry.act === 'open'
      ? { ts: isoTime(entry.at), price: entry.price, qty: entry.quantity, usd_spent: worth(entry) }
      : [],
  );
