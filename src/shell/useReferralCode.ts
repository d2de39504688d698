import { useEffect } from 'react';
import { useStore } from 'zustand';
import { currentPlace } from '#base/address';
import { claimReferralMutation } from '#core/data/referral';
import { runMutation } from '#core/query/runMutation';
import { authStore } from '#core/session/authStore';
import { keepReferralCode, takeReferralCode } from '#core/session/referralCode';

/** Credits whoever has invited the user: the address that led here, or an earlier one, has their code. */
export function useReferralCode(): void {
  const userId = useStore(authStore, ({ user }) => user?.id);
  useEffect(() => {
    if (userId === undefined) return;
    keepReferralCode(currentPlace().query.get('ref'), userId);
    const code = takeReferralCode(userId);
    // The service alone decides who may still be credited, and the user has not asked for anything.
    if (code) runMutation(claimReferralMutation, code).catch(() => {});
  }, [userId]);
}
