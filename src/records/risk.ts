import type { Unread } from './operation';
import type { DecimalText, Fraction, Percent } from './units';

/** The user's own limits. Null or missing: the service's default applies, and an optional limit is off. */
export interface RiskOverrides {
  /** Percentage of the balance as text: "0.5" is half a percent. */
  readonly risk_pct_per_trade?: DecimalText | null;
  readonly default_leverage?: number | null;
  readonly max_trades_per_day?: number | null;
  readonly max_pos_manual?: number | null;
  readonly margin_safety_buffer_pct?: Fraction | null;
  readonly safety_daily_loss_pct?: Percent | null;
  readonly safety_session_loss_pct?: Percent | null;
  readonly safety_streak_n?: number | null;
  readonly safety_streak_cooldown_min?: number | null;
  readonly safety_entry_cooldown_min?: number | null;
  readonly safety_max_leverage?: number | null;
  readonly safety_daily_profit_pct?: Percent | null;
  readonly safety_reserve_pct?: Percent | null;
  readonly safety_trailing_equity_pct?: Percent | null;
  readonly safety_require_sl?: boolean | null;
  readonly safety_news_pause?: boolean | null;
  readonly journal_dd_alert_enabled?: boolean | null;
  readonly journal_dd_threshold_usd?: number | null;
  readonly journal_dd_threshold_pct?: Percent | null;
}

/** Risk per trade, in percent of the balance: the user's own or the default. */
export const riskPctOf = ({ risk_pct_per_trade: own }: RiskOverrides): Percent => Number(own ?? 1);

/** Daily loss limit of users who finish the first steps without one of their own. */
export const firstDailyStop = (risk: RiskOverrides): Percent => 3 * riskPctOf(risk);

export interface RiskOperations {
  'GET /profile/risk-overrides': { answer: RiskOverrides };
  'PATCH /profile/risk-overrides': { answer: RiskOverrides; body: RiskOverrides };
  'DELETE /profile/risk-overrides': { answer: Unread };
}
