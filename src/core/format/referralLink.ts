import { API_ORIGIN, PRODUCT_DOMAIN } from '#base/settings';

/** The product's front page; a user's referral code goes behind it. */
export const REFERRAL_LINK_PREFIX = `${PRODUCT_DOMAIN ? `https://${PRODUCT_DOMAIN}` : API_ORIGIN}/?ref=`;
