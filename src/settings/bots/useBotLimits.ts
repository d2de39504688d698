/*
 * Defines the form behind the bot limits and hands it out with `choose` as a second way to write.
 * The cards take their props from BotLimits, which is derived from the hook, so a change to what
 * the hook returns reaches them through the types.
 */
import { riskOverridesQuery, saveRiskOverridesMutation } from '#core/data/risk';
import { defineForm } from '#core/forms/defineForm';
import { useRecordForm } from '#core/forms/useRecordForm';
import type { RiskOverrides } from '#records/risk';

/**
 * Null means that a limit is not set. `Required` makes the compiler demand an entry for every
 * field of RiskOverrides, so a new limit can't be forgotten here.
 */
const NONE: Required<RiskOverrides> = {
  risk_pct_per_trade: null,
  default_leverage: null,
  max_trades_per_day: null,
  max_pos_manual: null,
  margin_safety_buffer_pct: null,
  safety_daily_loss_pct: null,
  safety_session_loss_pct: null,
  safety_streak_n: null,
  safety_streak_cooldown_min: null,
  safety_entry_cooldown_min: null,
  safety_max_leverage: null,
  safety_daily_profit_pct: null,
  safety_reserve_pct: null,
  safety_trailing_equity_pct: null,
  safety_require_sl: null,
  safety_news_pause: null,
  journal_dd_alert_enabled: null,
  journal_dd_threshold_usd: null,
  journal_dd_threshold_pct: null,
};

const limitsForm = defineForm({
  name: 'bot limits',
  query: riskOverridesQuery(),
  read: (stored) => stored,
  empty: NONE,
  save: saveRiskOverridesMutation,
  afterMs: 500,
});

/**
 * Limits of all automatic trading. `change` saves a moment later, for sliders and typed numbers; `choose` saves at
 * once.
 */
export function useBotLimits() {
  const form = useRecordForm(limitsForm);
  return {
    ...form,
    // The order matters: a save before the change would not include `part`.
    choose(part: RiskOverrides): void {
      form.change(part);
      form.save();
    },
  };
}

export type BotLimits = ReturnType<typeof useBotLimits>;
