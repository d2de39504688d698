/*
 * Lists referral earnings with amount, status and date, in the order in which the entries arrive.
 * Rows are keyed by `id`, which therefore has to be unique in the list. With an empty list only
 * the title and an empty box would remain, so `ReferralPanel` renders the card only if there are
 * entries.
 */
import { translateCode } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import type { ReferralLedgerEntry } from '#records/referral';
import { classes } from '#ui/classes';
import { SettingsCard } from '#ui/SettingsCard';
import { referralDate, referralMoney } from './referralTexts';

/** Earnings from the payments of invited users. */
export function LedgerCard({ ledger }: { readonly ledger: readonly ReferralLedgerEntry[] }) {
  const t = useTranslate();
  // Only entries with the status `final` get the class `up`.
  return (
    <SettingsCard title={t('referral.ledgerTitle')}>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: lets users scroll it by keyboard */}
      <ul className="money ledger scroll" tabIndex={0} aria-label={t('referral.ledgerTitle')}>
        {ledger.map(({ id, amount_usd, status, created_at }) => (
          <li key={id}>
            <b className="n">{referralMoney(amount_usd)}</b>
            <span className={classes(status === 'final' && 'up')}>
              {translateCode(`referral.ledgerStatus.${status}`, status)}
            </span>
            <span className="n">{referralDate(created_at)}</span>
          </li>
        ))}
      </ul>
    </SettingsCard>
  );
}
