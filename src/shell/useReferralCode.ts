import { useEffect } from 'react';
import { useStore } from 'zustand';
import { currentPlace } from '#base/address';
import { claimReferralMutation } from '#core/data/referral';
import { runMutation } from '#core/query/runMutation';
import { authStore } from '#core/session/authStore';
import { keepReferralCode, takeReferralCode } from '#core/session/referralCode';

/** Credits the user who has sent the invitation. Their code is in the current address, or was in an earlier one. */
export function useReferralCode(): void {
  const userId = useStore(authStore, ({ user }) => user?.id);
  useEffect(() => {
    if (userId === undefined) return;
    keepReferralCode(currentPlace().query.get('ref'), userId);
    const code = takeReferralCode(userId);
    // Errors are ignored: the service alone decides who is credited, and the user has not asked for anything.
    if (code) runMutation(claimReferralMutation, code).catch(() => {});
  }, [userId]);
}
