/*
 * Loads the promo cards, which stay fresh for five minutes, and dismisses a card, which then marks
 * that cached list as outdated.
 */
import { dismissPromoCard, listPromoCards } from '#core/api/promo';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';

export const promoCardsQuery = () =>
  defineQuery({ key: ['promo', 'cards'], fetch: listPromoCards, staleTime: 5 * 60_000, keepPrevious: true });

export const dismissPromoCardMutation = defineMutation({
  request: dismissPromoCard,
  invalidatesAnyway: [['promo', 'cards']],
});
