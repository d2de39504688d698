/*
 * Loads the referral summary, payout destination, ledger and payouts, and decides which cards
 * appear. Nothing but a loading mark can be shown without the summary. The other three requests
 * may arrive late or fail separately: their cards work with what is there, and one notice retries
 * all that failed. The lock on payouts is worked out here and passed to both cards that depend on
 * it, so that they agree.
 */
import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { payoutDestinationQuery, referralLedgerQuery, referralPayoutsQuery, referralQuery } from '#core/data/referral';
import { serviceNow } from '#core/http/serviceClock';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { FailedState } from '#ui/FailedState';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsColumns } from '#ui/SettingsColumns';
import { SettingsHead } from '#ui/SettingsHead';
import { ClaimCard } from './ClaimCard';
import { DestinationCard } from './DestinationCard';
import { InviteCard } from './InviteCard';
import { LedgerCard } from './LedgerCard';
import { PayoutCard } from './PayoutCard';
import { isAboveZero } from './referralTexts';
import './referralPanel.css';

/** Panel for invitations and their earnings. */
export default function ReferralPanel() {
  const t = useTranslate();
  const { data: referral, isPending } = useServiceQuery(referralQuery());
  // The order has to match the destructuring below, and `as const` keeps the separate type of each
  // result.
  const requests = [
    useServiceQuery(payoutDestinationQuery()),
    useServiceQuery(referralLedgerQuery()),
    useServiceQuery(referralPayoutsQuery()),
  ] as const;
  // Missing lists become empty, but a missing destination stays undefined, because the form has to
  // tell "not loaded" from "none stored".
  const [{ data: destination }, { data: ledger = [] }, { data: payouts = [] }] = requests;
  const until = destination?.cooling_until;
  // Checked again on each tick, so the lock ends on screen without a new request. The snapshot is
  // a string or null, so ticks that don't change it cause no render. A time that can't be parsed
  // gives NaN, and the comparison is then false: not locked.
  const coolingUntil = useSyncExternalStore(everySecond, () =>
    until && Date.parse(until) > serviceNow() ? until : null,
  );
  // Hooks have to stay above this return, or their number would change between renders. Without a
  // summary and with nothing pending, the panel is empty.
  if (!referral) return isPending && <p className="list-line">…</p>;

  const { program_on: isOn, code, sudah_teratribusi: isClaimed, tujuan_ada: hasDestination } = referral;
  const hasFinal = isAboveZero(referral.saldo_final_usd);
  const hasEarned = hasFinal || isAboveZero(referral.saldo_pending_usd);
  const hasPayouts = payouts.length > 0;
  // Not `isError`, which is false during a retry.
  const failed = requests.filter(({ isSuccess, errorUpdateCount }) => !isSuccess && errorUpdateCount > 0);
  // The destination form waits for the stored destination unless the summary says that there is
  // none, so an existing one never looks empty. When the programme is off, invitation and claim
  // disappear, while remaining earnings or payouts keep their cards.
  return (
    <div className="plate referral-panel">
      <SettingsHead title={t('referral.title')} desc={t('referral.desc')} />
      <SettingsColumns
        left={
          <>
            {isOn && code && <InviteCard referral={referral} />}
            {isOn && !isClaimed && <ClaimCard />}
            {(destination || !hasDestination) && (hasEarned || hasDestination || hasPayouts) && (
              <DestinationCard stored={destination ?? {}} coolingUntil={coolingUntil} />
            )}
            {!isOn && !hasEarned && (
              <SettingsCard title={t('referral.title')}>
                <p className="hint">{t('referral.offBody')}</p>
              </SettingsCard>
            )}
          </>
        }
        right={
          <>
            {failed.length > 0 && (
              <FailedState
                title={t('referral.loadError')}
                retrying={failed.some(({ isFetching }) => isFetching)}
                onRetry={() => failed.forEach(({ refetch }) => void refetch())}
              />
            )}
            {(hasFinal || hasPayouts) && (
              <PayoutCard referral={referral} coolingUntil={coolingUntil} payouts={payouts} />
            )}
            {ledger.length > 0 && <LedgerCard ledger={ledger} />}
          </>
        }
      />
    </div>
  );
}
