/*
 * Reads the user's referral data in four queries and changes it in three mutations. The key of
 * each query begins with 'referral', so the one prefix that the mutations invalidate reaches all
 * four.
 */
import {
  claimReferralCode,
  getMyReferral,
  getReferralDestination,
  getReferralLedger,
  listReferralPayouts,
  requestReferralPayout,
  setReferralDestination,
} from '#core/api/referral';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';

const FRESH_MS = 30_000;

/**
 * With `on` false there is nothing to fetch, but the key stays the same, so both forms share one
 * cache entry.
 */
export const referralQuery = (on = true) =>
  defineQuery({ key: ['referral', 'me'], fetch: on ? getMyReferral : null, staleTime: FRESH_MS });
export const referralLedgerQuery = (on = true) =>
  defineQuery({ key: ['referral', 'ledger'], fetch: on ? getReferralLedger : null, staleTime: FRESH_MS });
export const payoutDestinationQuery = (on = true) =>
  defineQuery({ key: ['referral', 'destination'], fetch: on ? getReferralDestination : null, staleTime: FRESH_MS });
export const referralPayoutsQuery = (on = true) =>
  defineQuery({ key: ['referral', 'payouts'], fetch: on ? listReferralPayouts : null, staleTime: FRESH_MS });

/** The caller reports the outcomes of these mutations. */
export const claimReferralMutation = defineMutation({
  oneAtATime: (code) => code,
  request: claimReferralCode,
  invalidates: [['referral']],
});
export const setPayoutDestinationMutation = defineMutation({
  // The key is constant, so two different destinations meet in it and `areDifferent` has to tell
  // them apart.
  oneAtATime: () => 'destination',
  wantsElse: areDifferent,
  request: setReferralDestination,
  // Otherwise the old destination would show again until the new one is loaded.
  succeeded(_, target) {
    // While nothing is cached the updater returns undefined, and the query client then writes
    // nothing. Otherwise the fields of `target` replace the old ones and the rest stay.
    queryClient.setQueryData(payoutDestinationQuery().queryKey, (before) => before && { ...before, ...target });
  },
  invalidates: [['referral']],
  waits: true,
});
export const requestPayoutMutation = defineMutation({
  oneAtATime: () => 'balance',
  request: requestReferralPayout,
  invalidates: [['referral']],
  // While the old balance is shown, the user could request the same payout again.
  waits: true,
});
