/*
 * Shows how many safety rules are on, in a chip that opens the bot settings, and adds a link to
 * the bots for users who are not admins. The rules and the role come from two separate queries,
 * and nothing is drawn until both have data.
 */
import { ShieldCheck } from 'lucide-react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { profileQuery } from '#core/data/profile';
import { riskOverridesQuery } from '#core/data/risk';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { RiskOverrides } from '#records/risk';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import './safetyBadge.css';

/** Limits that are off are null or missing. */
const limitsOf = (risk: RiskOverrides) => [
  risk.safety_daily_loss_pct,
  risk.safety_session_loss_pct,
  risk.safety_streak_n,
  risk.safety_streak_cooldown_min,
  risk.safety_entry_cooldown_min,
  risk.safety_max_leverage,
  risk.safety_daily_profit_pct,
  risk.safety_reserve_pct,
  risk.safety_trailing_equity_pct,
];

/**
 * A limit counts once it has a value, even 0, while the two switches count only when they are
 * exactly true. With a daily loss of 5, a reserve of 0, `safety_require_sl` true and the rest
 * null, the result is 2 + 1 = 3.
 */
const countSafetyRules = (risk: RiskOverrides): number =>
  limitsOf(risk).filter((limit) => limit !== null && limit !== undefined).length +
  [risk.safety_require_sl, risk.safety_news_pause].filter((rule) => rule === true).length;

/** Number of active safety rules, with links to their settings and to the bots. */
export function SafetyBadge({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  const { data: risk } = useServiceQuery(riskOverridesQuery());
  const { data: profile } = useServiceQuery(profileQuery());
  // Rules that are not loaded yet must not read as switched off, and the link to the bots depends
  // on a known role.
  if (!risk || !profile) return null;
  const count = countSafetyRules(risk);
  return (
    <div className="safety-badge">
      <button
        type="button"
        className="chip"
        title={t('journal.safety.title')}
        onClick={() => onNav('Settings', 'botcfg')}
      >
        <Icon of={ShieldCheck} size="s" />
        {t('journal.safety.label')}
        <span className={count > 0 ? 'count' : 'wn'}>
          {count > 0 ? t('journal.safety.active', { count }) : t('journal.safety.off')}
        </span>
      </button>
      {profile.role !== 'admin' && (
        <Button look="quiet" size="sm" title={t('journal.safety.botsTip')} onClick={() => onNav('Bots')}>
          {t('journal.safety.botsLink')}
        </Button>
      )}
    </div>
  );
}
