import { payoutDestinationQuery, referralLedgerQuery, referralPayoutsQuery, referralQuery } from '#core/data/referral';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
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
  const { data: destination } = useServiceQuery(payoutDestinationQuery());
  const { data: ledger = [] } = useServiceQuery(referralLedgerQuery());
  const { data: payouts = [] } = useServiceQuery(referralPayoutsQuery());
  if (!referral) return isPending && <p className="list-line">…</p>;

  const { program_on: isOn, code, sudah_teratribusi: isClaimed, tujuan_ada: hasDestination } = referral;
  const hasFinal = isAboveZero(referral.saldo_final_usd);
  const hasEarned = hasFinal || isAboveZero(referral.saldo_pending_usd);
  const hasPayouts = payouts.length > 0;
  return (
    <div className="plate referral-panel">
      <SettingsHead title={t('referral.title')} desc={t('referral.desc')} />
      <SettingsColumns
        left={
          <>
            {isOn && code && <InviteCard referral={referral} />}
            {isOn && !isClaimed && <ClaimCard />}
            {(hasEarned || hasDestination || hasPayouts) && <DestinationCard stored={destination} />}
            {!isOn && !hasEarned && (
              <SettingsCard title={t('referral.title')}>
                <p className="hint">{t('referral.offBody')}</p>
              </SettingsCard>
            )}
          </>
        }
        right={
          <>
            {(hasFinal || hasPayouts) && (
              <PayoutCard referral={referral} coolingUntil={destination?.cooling_until} payouts={payouts} />
            )}
            {ledger.length > 0 && <LedgerCard ledger={ledger} />}
          </>
        }
      />
    </div>
  );
}
