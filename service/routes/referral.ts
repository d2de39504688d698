/*
 * Handles referral codes, the commission balance and payouts. Balances, ledger and payout states
 * are worked out by referralBalance at the current time on each request, while the user record
 * holds the referrer, the destination and the requested payouts. A payout needs a destination
 * saved earlier, and replacing that destination blocks payouts for a while.
 */
import { randomUUID } from 'node:crypto';
import { at } from '#base/jsonText';
import type { PayoutTarget } from '#records/referral';
import { type Routes, refuse } from '#service/http';
import type { Access } from '#service/people/createAccess';
import { findReferrer, referralCode } from '#service/people/findReferrer';
import { REFERRAL_TERMS, referralBalance } from '#service/people/referralBalance';
import { readChoice, readName } from '#service/readText';

/**
 * The order of the names matters too: it fixes the key order of a stored detail, which the
 * comparison on saving relies on. Reordering a list would make an unchanged destination look new.
 */
const DESTINATIONS = {
  kripto: ['jaringan', 'alamat'],
  bank: ['bank', 'nomor', 'atas_nama'],
  ewallet: ['provider', 'nomor'],
} as const;
const KINDS = ['kripto', 'bank', 'ewallet'] as const;
/**
 * Time without payouts after a change of the destination, so that a change by a thief is noticed before money is sent.
 */
const COOLING_MS = 3 * 24 * 60 * 60 * 1000;

function readTarget({ jenis, detail }: PayoutTarget): PayoutTarget {
  const kind = readChoice('jenis', jenis, KINDS);
  // Only the fields listed for the kind are picked, so anything else in the request's detail is
  // dropped.
  const fields = DESTINATIONS[kind].map((name) => [name, readName(name, at(detail, name), 120)] as const);
  return { jenis: kind, detail: Object.fromEntries(fields) };
}

export const referralRoutes = ({ people, now }: Access): Routes => ({
  'GET /referral/me': ({ caller }) => {
    const { referredBy, payoutDestination } = people.get(caller.id);
    const { pending, final } = referralBalance(people, caller.id, now());
    return {
      ...REFERRAL_TERMS,
      code: referralCode(caller.id),
      jumlah_diajak: people.all().filter((each) => each.referredBy === caller.id).length,
      saldo_pending_usd: pending,
      saldo_final_usd: final,
      sudah_teratribusi: referredBy !== null,
      tujuan_ada: payoutDestination.jenis !== null,
    };
  },

  'POST /referral/claim': ({ caller, body }) => {
    const referrer = findReferrer(people, body.code);
    // An unknown code and the caller's own code get the same answer.
    if (!referrer || referrer === caller.id)
      throw refuse(404, 'REFERRAL_CODE_INVALID', {
        id: 'Kode referral ini tidak berlaku.',
        en: 'This referral code is not valid.',
      });
    const { referredBy } = people.get(caller.id);
    // Claiming the same referrer again passes and changes nothing; only a different one is
    // refused.
    if (referredBy !== null && referredBy !== referrer)
      throw refuse(409, 'REFERRAL_ALREADY_CLAIMED', {
        id: 'Akun ini sudah memakai kode referral lain.',
        en: 'This account has used another referral code already.',
      });
    people.change(caller.id, { referredBy: referrer });
    return { code: body.code };
  },

  'GET /referral/ledger': ({ caller }) => referralBalance(people, caller.id, now()).ledger,
  'GET /referral/payouts': ({ caller }) => referralBalance(people, caller.id, now()).payouts,
  'GET /referral/destination': ({ caller }) => people.get(caller.id).payoutDestination,

  'PUT /referral/destination': ({ caller, body }) => {
    const target = readTarget(body);
    const { jenis, detail, cooling_until } = people.get(caller.id).payoutDestination;
    // Compares as JSON text, which works because readTarget builds details of one kind in the same
    // key order.
    const isSame = jenis === target.jenis && JSON.stringify(detail) === JSON.stringify(target.detail);
    // A first destination has nothing to replace, so it can be used at once.
    const cooling = jenis === null ? null : new Date(now() + COOLING_MS).toISOString();
    // Saving the same destination again neither restarts nor shortens the wait. After a change on
    // Monday noon the wait ends on Thursday noon, even if the same data is saved again on Tuesday.
    const payoutDestination = { ...target, cooling_until: isSame ? cooling_until : cooling };
    return people.change(caller.id, { payoutDestination }).payoutDestination;
  },

  'POST /referral/payout': ({ caller }) => {
    const { payouts, payoutDestination } = people.get(caller.id);
    const { jenis, cooling_until } = payoutDestination;
    const { final } = referralBalance(people, caller.id, now());
    // Only the first failing check is reported: balance, then missing destination, then waiting
    // time.
    if (final < REFERRAL_TERMS.payout_min_usd)
      throw refuse(409, 'PAYOUT_BELOW_MINIMUM', {
        id: `Saldo final belum mencapai $${REFERRAL_TERMS.payout_min_usd}.`,
        en: `The final balance is below $${REFERRAL_TERMS.payout_min_usd}.`,
      });
    if (jenis === null)
      throw refuse(409, 'PAYOUT_DESTINATION_MISSING', {
        id: 'Isi tujuan payout dulu.',
        en: 'First choose where payouts go.',
      });
    // The comparison is strict, so a payout is possible from the exact millisecond at which the
    // wait ends.
    if (cooling_until !== null && Date.parse(cooling_until) > now())
      throw refuse(409, 'PAYOUT_DESTINATION_COOLING', {
        id: 'Tujuan payout baru diganti dan belum bisa dipakai.',
        en: 'The destination was changed recently and cannot be used yet.',
      });
    // Takes the whole final balance; there are no partial payouts. Nothing is awaited between
    // reading the balance and storing the payout, so two requests in one process cannot both claim
    // the same money.
    const payout = { id: randomUUID(), amount: final, requestedAt: now() };
    people.change(caller.id, { payouts: [payout, ...payouts] });
    return { id: payout.id };
  },
});
