import { type JsonObject, textOf } from '#base/jsonText';

/** Details of a refusal because a bot, or the user by hand, already trades the pair. */
export interface PairConflict {
  readonly pair: string;
  /** The bots or the user that already trade it. */
  readonly conflictWith: readonly string[];
  /** Set if both could trade the pair once bots have an account of their own. */
  readonly variant: 'switch_split' | null;
}

const isText = (value: unknown) => typeof value === 'string';

/** Reads the details of a refusal with `PAIR_ALREADY_ACTIVE`. */
export function parsePairConflict(details: JsonObject): PairConflict {
  const { pair, conflict_with: others, variant } = details;
  return {
    pair: textOf(pair),
    conflictWith: Array.isArray(others) ? others.filter(isText) : [],
    variant: variant === 'switch_split' ? variant : null,
  };
}
