import { PRODUCT_SITE } from '#base/settings';

/** The product's front page. The user's referral code is appended. */
export const REFERRAL_LINK_PREFIX = `${PRODUCT_SITE}/?ref=`;
