import { saveTradeReviewMutation, tradeReviewQuery } from '#core/data/journal';
import { defineForm } from '#core/forms/defineForm';
import type { TradeReview } from '#records/journal';

type ReviewFields = Omit<TradeReview, 'updated_at'>;

const NO_REVIEW: ReviewFields = {
  plan_followed: null,
  mistake_tags: [],
  custom_tags: [],
  playbook_id: null,
  lesson: '',
};

/** It stays on the device until it is saved, also when the trade is closed again. */
export const reviewDraft = (tradeId: string) => ({ name: `review ${tradeId}`, keeps: true });

/** What somebody makes of a trade. */
export const reviewForm = (tradeId: string) =>
  defineForm({
    ...reviewDraft(tradeId),
    query: tradeReviewQuery(tradeId),
    read: (stored) => stored,
    empty: NO_REVIEW,
    save: saveTradeReviewMutation(tradeId),
  });
