import type { HaltedStrategy } from '#records/botControl';
import type { UnixSeconds } from '#records/units';
import { barStart, HOUR } from '#service/prices/timeframes';

type HaltedBot = HaltedStrategy & { readonly halted_at: UnixSeconds };

/** The last time that a month had only so many hours left. */
const beforeMonthEnd = (hours: number, now: UnixSeconds): UnixSeconds =>
  barStart('M', now + hours * HOUR) - hours * HOUR;

/** Two bots of the ready-made trader that a brake has stopped: one can go on, the other can't. */
export const haltedBots = (user: string, now: UnixSeconds): readonly HaltedBot[] =>
  user === 'trader'
    ? [
        {
          bot_id: 'grid_halted',
          kind: 'grid',
          pair: 'XRPUSDT',
          exchange: 'bybit',
          status: 'paused',
          trigger: 'daily_loss',
          next_action: 'resume',
          modal_usd: 500,
          leverage: 3,
          nilai: -26.4,
          ambang: 25,
          satuan: 'usd',
          pnl_usd: 41.72,
          halted_at: beforeMonthEnd(6.8, now),
        },
        {
          bot_id: 'dca_halted',
          kind: 'dca',
          pair: 'DOGEUSDT',
          exchange: 'bybit',
          status: 'terminated',
          trigger: 'max_dd',
          next_action: 'none',
          modal_usd: 50,
          leverage: 2,
          nilai: 15.8,
          ambang: 15,
          satuan: 'persen',
          pnl_usd: -63.05,
          halted_at: beforeMonthEnd(52.1, now),
        },
      ]
    : [];
