import type { Unread } from './operation';
import type { Numeric, UnixSeconds } from './units';

/** The word that a user types to confirm an emergency stop. The request has to carry it. */
export const EMERGENCY_STOP_WORD = 'DARURAT';

export interface BotStatus {
  readonly auto_paused: boolean;
  readonly emergency_active: boolean;
}

/** Number of open positions, not of bots: those opened automatically, and those opened by the user. */
export interface BotSummary {
  readonly auto_count?: number;
  readonly manual_count?: number;
}

/** A bot that was stopped by a circuit breaker, its stop loss or a liquidation. */
export interface HaltedStrategy {
  readonly bot_id: string;
  readonly kind: 'grid' | 'dca';
  readonly pair: string | null;
  readonly exchange: string | null;
  readonly status: string;
  readonly trigger: string;
  readonly next_action: 'activate' | 'resume' | 'none';
  readonly modal_usd: Numeric | null;
  readonly leverage: number | null;
  /** Measured value that stopped the bot, and the limit that it passed. Both in `satuan`. */
  readonly nilai: Numeric | null;
  readonly ambang: Numeric | null;
  readonly satuan: 'usd' | 'persen';
  readonly pnl_usd: Numeric | null;
  readonly halted_at: UnixSeconds | null;
}

/** Rivals of a new bot on its pair and account: the user, a DCA bot, a grid bot. */
export interface SymbolUsage {
  readonly manual_open: boolean;
  readonly dca_active: boolean;
  readonly grid_active: boolean;
}

export interface EmergencyStopReport {
  readonly closed_count: number;
  readonly failed_count: number;
  readonly detail: string | null;
}

export interface BotControlOperations {
  'GET /bot/status': { answer: BotStatus };
  'POST /bot/pause': { answer: { readonly message?: string } };
  'POST /bot/resume': { answer: { readonly message?: string } };
  'POST /bot/emergency-stop': { answer: EmergencyStopReport; body: { readonly confirm: string } };
  'GET /bot/limit-rotasi': { answer: { readonly aktif: boolean } };
  'POST /bot/limit-rotasi': { answer: Unread; body: { readonly aktif: boolean } };
  'GET /profile/bot-summary': { answer: BotSummary };
  'GET /strategies/halted': {
    answer: { readonly total: number; readonly items: readonly HaltedStrategy[] };
  };
  'GET /strategies/symbol-usage': {
    answer: SymbolUsage;
    query: { readonly exchange: string; readonly symbol: string };
  };
}
