import { DAY_MS } from '#base/durations';
import type { ReferralLedgerEntry, ReferralPayout } from '#records/referral';
import type { UnixMs } from '#records/units';
import type { People } from './createPeople';

/** Terms of the referral programme, as the client gets them. */
export const REFERRAL_TERMS = {
  program_on: true,
  komisi_pct: 20,
  komisi_durasi_bulan: -1,
  diskon_referee_pct: 10,
  masa_tahan_hari: 14,
  payout_min_usd: 10,
  payout_sla_hari: 3,
  kartu_dashboard_on: true,
} as const;

/** Monthly price of the service in dollars, and the only user here who pays it. */
const PRICE = 29;
const PAYS = 'secure';

const iso = (time: UnixMs) => new Date(time).toISOString();
const cents = (amount: number) => Math.round(amount * 100) / 100;

/**
 * Commissions of a user: a share of each monthly payment since October 2025 by the user they referred. Newest first.
 * Commissions that were ready when a payout was requested have the payout's status.
 */
function commissionsOf(
  people: People,
  user: string,
  payouts: readonly ReferralPayout[],
  now: UnixMs,
): readonly ReferralLedgerEntry[] {
  if (!people.has(PAYS) || people.get(PAYS).referredBy !== user) return [];
  const years = new Date(now).getUTCFullYear() - 2025;
  const months = Array.from({ length: 3 + 12 * years }, (_, month) => Date.UTC(2025, 9 + month, 5, 9));
  return months
    .filter((paidAt) => paidAt <= now)
    .map((paidAt) => {
      const readyAt = paidAt + REFERRAL_TERMS.masa_tahan_hari * DAY_MS;
      const payout = payouts.findLast(({ requested_at }) => readyAt <= Date.parse(requested_at));
      return {
        id: `commission_${iso(paidAt).slice(0, 7)}`,
        amount_usd: cents((PRICE * REFERRAL_TERMS.komisi_pct) / 100),
        status: payout?.status ?? (readyAt <= now ? 'final' : 'pending'),
        created_at: iso(paidAt),
      };
    })
    .reverse();
}

/** Commissions, payouts and available balance of a user. */
export function referralBalance(people: People, user: string, now: UnixMs) {
  const payouts = people.get(user).payouts.map(({ id, amount, requestedAt }): ReferralPayout => {
    const paidAt = requestedAt + (REFERRAL_TERMS.payout_sla_hari - 1) * DAY_MS;
    return {
      id,
      amount_usd: amount,
      status: paidAt <= now ? 'paid' : 'requested',
      requested_at: iso(requestedAt),
      sla_due_at: iso(requestedAt + REFERRAL_TERMS.payout_sla_hari * DAY_MS),
      paid_at: paidAt <= now ? iso(paidAt) : null,
    };
  });
  const ledger = commissionsOf(people, user, payouts, now);
  const earned = (status: string) =>
    ledger.filter((each) => each.status === status).reduce((sum, { amount_usd }) => sum + Number(amount_usd), 0);
  return { ledger, pending: cents(earned('pending')), final: cents(earned('final')), payouts };
}
