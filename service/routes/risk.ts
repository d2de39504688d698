/*
 * Stores a user's own risk settings after checking each one against a table of small test
 * functions. A change is checked in full, merged over the stored settings and then announced to
 * the user through tell. Changing and clearing both need a fresh session.
 */
import type { RiskOverrides } from '#records/risk';
import type { Routes } from '#service/http';
import { invalidField } from '#service/invalidValue';
import type { Access } from '#service/people/createAccess';
import type { Sockets } from '#service/sockets';

type Check = (value: unknown) => boolean;

/**
 * Both bounds are included. NaN fails, since every comparison with it is false.
 */
const isBetween =
  (least: number, most: number): Check =>
  (value) =>
    typeof value === 'number' && value >= least && value <= most;
const isWholeBetween =
  (least: number, most: number): Check =>
  (value) =>
    Number.isInteger(value) && isBetween(least, most)(value);
const isFlag: Check = (value) => typeof value === 'boolean';
/**
 * This percentage travels as text. The pattern refuses forms that Number would accept, such as
 * '1e1', '-1' or ' 5'. '0.5' passes, while '0' fits the pattern but falls below 0.01.
 */
const isRiskText: Check = (value) =>
  typeof value === 'string' && /^\d+(\.\d+)?$/.test(value) && isBetween(0.01, 100)(Number(value));

/** Checks of each setting. Null is allowed for all of them. */
const CHECKS: { readonly [Name in keyof Required<RiskOverrides>]: Check } = {
  risk_pct_per_trade: isRiskText,
  default_leverage: isWholeBetween(1, 125),
  max_trades_per_day: isWholeBetween(1, 50),
  max_pos_manual: isWholeBetween(1, 50),
  margin_safety_buffer_pct: isBetween(0, 0.5),
  safety_daily_loss_pct: isBetween(1, 90),
  safety_session_loss_pct: isBetween(1, 90),
  safety_streak_n: isWholeBetween(1, 20),
  safety_streak_cooldown_min: isWholeBetween(1, 1440),
  safety_entry_cooldown_min: isWholeBetween(1, 1440),
  safety_max_leverage: isWholeBetween(1, 125),
  safety_daily_profit_pct: isBetween(1, 500),
  safety_reserve_pct: isBetween(1, 90),
  safety_trailing_equity_pct: isBetween(1, 90),
  safety_require_sl: isFlag,
  safety_news_pause: isFlag,
  journal_dd_alert_enabled: isFlag,
  journal_dd_threshold_usd: isBetween(1, 100_000),
  journal_dd_threshold_pct: isBetween(1, 100),
};

/**
 * A map knows only the names listed above, whereas a lookup on the plain object would also find
 * inherited ones such as 'constructor'.
 */
const checks: ReadonlyMap<string, Check> = new Map(Object.entries(CHECKS));

export const riskRoutes = ({ people, sessions }: Access, tell: Sockets['tell']): Routes => ({
  'GET /profile/risk-overrides': ({ caller }) => people.get(caller.id).risk,

  'PATCH /profile/risk-overrides': ({ caller, body }) => {
    sessions.requireFresh(caller);
    // The whole body is checked before anything is stored, so one bad entry refuses the request
    // without a partial change.
    for (const [name, value] of Object.entries(body))
      if (!checks.has(name) || (value !== null && !checks.get(name)?.(value))) throw invalidField(name, 'Not possible');
    // Settings that were not sent keep their values, and a null is stored as null rather than
    // removing the key.
    const { risk } = people.change(caller.id, { risk: { ...people.get(caller.id).risk, ...body } });
    // One event goes out per request. If the leverage is among the fields, even as null, its event
    // stands for the other changes too.
    tell(caller.id, { type: body.default_leverage === undefined ? 'risk_changed' : 'leverage_changed' });
    return risk;
  },

  'DELETE /profile/risk-overrides': ({ caller }) => {
    sessions.requireFresh(caller);
    people.change(caller.id, { risk: {} });
    tell(caller.id, { type: 'risk_changed' });
    return {};
  },
});
