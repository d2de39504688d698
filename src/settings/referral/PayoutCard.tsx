/*
 * Lets the user request a payout of the final referral balance and lists earlier payouts. The
 * request itself carries no amount or destination, so this card only decides whether it can be
 * made: the balance must be sufficient, a destination must exist and payouts must not be locked.
 * The list of payouts is shown regardless of these conditions.
 */
import type { ReactNode } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { requestPayoutMutation } from '#core/data/referral';
import { formatMoment } from '#core/format/ages';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { translateCode } from '#i18n/catalogue';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import type { ReferralPayout, ReferralSummary } from '#records/referral';
import type { IsoTime } from '#records/units';
import { Button } from '#ui/Button';
import { SettingsCard } from '#ui/SettingsCard';
import { referralDate, referralMoney } from './referralTexts';

/**
 * Renderers for the tags in the translated text `referral.payoutBody`.
 */
const tags = {
  lead: (run: ReactNode) => <b className="lead">{run}</b>,
  b: (run: ReactNode) => <b className="n">{run}</b>,
};

interface PayoutCardProps {
  readonly referral: ReferralSummary;
  /** Null unless payouts are locked. */
  readonly coolingUntil: IsoTime | null;
  /**
   * Shown in the given order. A due date appears only for the status `requested` and a payment
   * date only for `paid`, each only if the record has one.
   */
  readonly payouts: readonly ReferralPayout[];
}

export function PayoutCard({ referral, coolingUntil, payouts }: PayoutCardProps) {
  const t = useTranslate();
  const { run, pending, error } = useServiceMutation(requestPayoutMutation);
  const { saldo_final_usd, payout_min_usd, payout_sla_hari: days, tujuan_ada: hasDestination } = referral;
  // A balance that `numberOrNull` turns into null counts as zero, which keeps the button disabled.
  const final = numberOrNull(saldo_final_usd) ?? 0;
  // With a minimum of 10, a balance of 10 is enough and 9.99 is not. The first condition matters
  // if the minimum is zero or null: a balance of 0 would otherwise pass.
  const isEnough = final > 0 && final >= (numberOrNull(payout_min_usd) ?? 0);
  // Formatted from the original values and not from `final`, which serves only for comparisons.
  const amounts = { saldo: referralMoney(saldo_final_usd), min: referralMoney(payout_min_usd) };
  // At most one hint appears beside the button, because the one about the lock needs a destination
  // and the other one needs its absence. A balance below the minimum gets no hint there; the
  // minimum is passed to the text at the top instead.
  return (
    <SettingsCard title={t('referral.payoutTitle')}>
      <p className="hint">
        <RichText text="referral.payoutBody" tags={tags} values={amounts} />
        {days > 0 && ` ${t('referral.payoutSla', { hari: days })}`}
      </p>
      {referral.saldo_potong_on && <p className="hint">{t('referral.payoutInfoSaldo')}</p>}
      <div className="ask">
        <Button disabled={!isEnough || !hasDestination || coolingUntil !== null} busy={pending} onClick={() => run()}>
          {t('referral.payoutSubmit')}
        </Button>
        {hasDestination && isEnough && coolingUntil && (
          <span className="hint">{t('referral.payoutCooling', { sampai: formatMoment(coolingUntil) })}</span>
        )}
        {!hasDestination && final > 0 && <span className="hint">{t('referral.payoutNeedDest')}</span>}
      </div>
      <RefusalNote error={error} />
      <ul className="money">
        {payouts.map((payout) => (
          <li key={payout.id}>
            <b className="n">{referralMoney(payout.amount_usd)}</b>
            <span>{translateCode(`referral.payoutStatus.${payout.status}`, payout.status)}</span>
            <span className="n">
              {referralDate(payout.requested_at)}
              {payout.status === 'requested' &&
                payout.sla_due_at &&
                ` · ${t('referral.payoutDue', { tgl: referralDate(payout.sla_due_at) })}`}
              {payout.status === 'paid' &&
                payout.paid_at &&
                ` · ${t('referral.payoutPaidAt', { tgl: referralDate(payout.paid_at) })}`}
            </span>
          </li>
        ))}
      </ul>
    </SettingsCard>
  );
}
