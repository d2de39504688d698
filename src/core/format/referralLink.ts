import { PRODUCT_SITE } from '#base/settings';

/** The product's front page; a user's referral code goes behind it. */
export const REFERRAL_LINK_PREFIX = `${PRODUCT_SITE}/?ref=`;
