/*
 * Shows the invitation link with a button to copy it, the terms for both sides, and the figures
 * for invited friends and balances. It only renders the summary it is given, without requests or
 * state of its own, and leaves out sentences that don't apply.
 */
import type { ReactNode } from 'react';
import { REFERRAL_LINK_PREFIX } from '#core/format/referralLink';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import type { ReferralSummary } from '#records/referral';
import { CopyRow } from '#ui/CopyRow';
import { SettingsCard } from '#ui/SettingsCard';
import { isAboveZero, referralMoney } from './referralTexts';

const bold = { b: (run: ReactNode) => <b className="n">{run}</b> };

export function InviteCard({ referral }: { readonly referral: ReferralSummary }) {
  const t = useTranslate();
  const { code, komisi_pct, diskon_referee_pct, jumlah_diajak, saldo_pending_usd, saldo_final_usd } = referral;
  // The holding period matters only if money is waiting. With 5 pending and 14 days the sentence
  // appears; with 0 pending or 0 days it is left out.
  const isHeld = isAboveZero(saldo_pending_usd) && referral.masa_tahan_hari > 0;
  // Spread into the values of `referral.stats`, so the keys have to match the names used in that
  // text.
  const balance = { pending: referralMoney(saldo_pending_usd), final: referralMoney(saldo_final_usd) };
  return (
    <SettingsCard title={t('referral.inviteTitle')}>
      <p className="hint">
        <RichText text="referral.inviteBody" tags={bold} values={{ pct: komisi_pct }} />
        {diskon_referee_pct > 0 && (
          <>
            {' '}
            <RichText text="referral.inviteDiscount" tags={bold} values={{ pct: diskon_referee_pct }} />
          </>
        )}
      </p>
      <CopyRow
        label={t('referral.link')}
        text={REFERRAL_LINK_PREFIX + code}
        copyLabel={t('referral.copy')}
        look="primary"
      />
      <p className="hint">
        <RichText text="referral.stats" tags={bold} values={{ n: jumlah_diajak, ...balance }} />
        {isHeld && ` ${t('referral.holdInfo', { hari: referral.masa_tahan_hari })}`}
      </p>
    </SettingsCard>
  );
}
