import type { HaltedStrategy } from '#records/botControl';
import type { UnixSeconds } from '#records/units';

const HOUR = 3600;

/** Two bots of the ready-made trader that a brake has stopped: one can go on, the other can't. */
export const haltedBots = (user: string, now: UnixSeconds): readonly HaltedStrategy[] =>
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
          halted_at: now - 7 * HOUR,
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
          halted_at: now - 52 * HOUR,
        },
      ]
    : [];
