import { type Routes, refuse } from '#service/http';
import type { Access } from '#service/people/createAccess';
import { findReferrer } from '#service/people/findReferrer';

export const referralRoutes = ({ people }: Access): Routes => ({
  'POST /referral/claim': ({ caller, body }) => {
    const referrer = findReferrer(people, body.code);
    if (!referrer || referrer === caller.id)
      throw refuse(404, 'REFERRAL_CODE_INVALID', {
        id: 'Kode referral ini tidak berlaku.',
        en: 'This referral code is not valid.',
      });
    const { referredBy } = people.get(caller.id);
    if (referredBy !== null && referredBy !== referrer)
      throw refuse(409, 'REFERRAL_ALREADY_CLAIMED', {
        id: 'Akun ini sudah memakai kode referral lain.',
        en: 'This account has used another referral code already.',
      });
    people.change(caller.id, { referredBy: referrer });
    return { code: body.code };
  },
});
