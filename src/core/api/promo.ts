import { callService, type Token } from './callService';

/** Card of the client itself in the promo slider, for the user's referral code. The service does not know it. */
export const SELF_REFERRAL_CARD_ID = 'referral-diri';

export const listPromoCards = (token: Token) => callService('GET /promo/cards', { token });
export const dismissPromoCard = (token: Token, id: string) =>
  callService('POST /promo/cards/{id}/dismiss', { token, path: { id } });
export const trackPromoCard = (token: Token, id: string, action: 'seen' | 'click') =>
  callService('POST /promo/cards/{id}/{action}', { token, path: { id, action } });
