/*
 * Stores a user's reviews by trade id and fills in defaults from the order's plan for trades that
 * have none. `get` and `save` look the trade up first and refuse an unknown id, whereas `labelsOf`
 * takes the trade itself. Both routes meet in `reviewOf`, so reports and the review page see the
 * same playbook and tags.
 */
import type { Playbook, TradeReview } from '#records/journal';
import type { UnixMs } from '#records/units';
import { refuse } from '#service/http';
import { readList } from '#service/readList';
import { readChoice, readFreeText, readName } from '#service/readText';
import type { ClosedTrade } from '#service/world/exchange/ClosedTrade';
import type { Playbooks } from './createPlaybooks';

interface ReviewOptions {
  /** All closed trades. */
  readonly trades: () => readonly ClosedTrade[];
  readonly playbooks: Playbooks;
  readonly now: () => UnixMs;
}

/** Playbook and tags under which reports count a trade, after its latest review. */
export interface TradeLabels {
  readonly playbook: Playbook | null;
  readonly tags: readonly string[];
}

export type LabelsOf = (trade: ClosedTrade) => TradeLabels;

const PLAN_FOLLOWED = ['yes', 'partial', 'no'] as const;

/** A user's reviews of their trades. Without a review, a trade has the playbook and the tags of its order. */
export function createTradeReviews({ trades, playbooks, now }: ReviewOptions) {
  const saved = new Map<string, TradeReview>();

  // The defaults are built on each call and not saved. `find` is used here because a plan may name
  // a playbook that doesn't exist; the review then has null instead of failing.
  const reviewOf = ({ id, position }: ClosedTrade): TradeReview =>
    saved.get(id) ?? {
      plan_followed: null,
      mistake_tags: [],
      custom_tags: position.plan.tags,
      playbook_id: playbooks.find(position.plan.playbookId)?.id ?? null,
      lesson: '',
      updated_at: null,
    };

  function get(id: string): TradeReview {
    const trade = trades().find((each) => each.id === id);
    if (!trade) throw refuse(404, 'TRADE_NOT_FOUND', { id: 'Trade tidak ditemukan.', en: 'There is no such trade.' });
    return reviewOf(trade);
  }

  return {
    get,
    save(id: string, patch: Partial<TradeReview>): TradeReview {
      // The patch goes over the current review, defaults included, so the first save also fixes
      // the order's tags and playbook in the review. An `updated_at` in the patch is ignored.
      const { plan_followed, mistake_tags, custom_tags, playbook_id, lesson } = { ...get(id), ...patch };
      const review: TradeReview = {
        plan_followed: plan_followed && readChoice('plan_followed', plan_followed, PLAN_FOLLOWED),
        mistake_tags: readList('mistake_tags', mistake_tags, 20, (tag) => readName('mistake_tags', tag, 40)),
        custom_tags: readList('custom_tags', custom_tags, 10, (tag) => readName('custom_tags', tag, 40)),
        playbook_id: playbook_id && playbooks.known(playbook_id).id,
        lesson: readFreeText('lesson', lesson, 500),
        updated_at: new Date(now()).toISOString(),
      };
      saved.set(id, review);
      return review;
    },
    labelsOf(trade: ClosedTrade): TradeLabels {
      const { playbook_id, custom_tags } = reviewOf(trade);
      return { playbook: playbooks.find(playbook_id), tags: custom_tags };
    },
  };
}
