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

/** Identifies the draft of a review, which is kept on the device until saved, even when the trade's row is closed. */
export const reviewDraft = (tradeId: string) => ({ name: `review ${tradeId}`, keeps: true });

export const reviewForm = (tradeId: string) =>
  defineForm({
    ...reviewDraft(tradeId),
    query: tradeReviewQuery(tradeId),
    read: (stored) => stored,
    empty: NO_REVIEW,
    save: saveTradeReviewMutation(tradeId),
  });
