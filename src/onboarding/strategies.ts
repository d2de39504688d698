/*
 * Lists the strategies that a new user can pick from, with the drawing, tag and features for each
 * tile.
 */
import { Compass, Grid3x3, type LucideIcon } from 'lucide-react';

export type StrategyId = 'grid' | 'explore';

interface Strategy {
  readonly id: StrategyId;
  readonly tag: string;
  readonly sign: string;
  readonly Icon: LucideIcon;
  /** Text keys, or texts that are the same in every language. */
  readonly features: readonly string[];
}

/**
 * Array order is tile order. A new id also needs `onboarding.strat.<id>.name` and `.desc` texts.
 */
export const STRATEGIES: readonly Strategy[] = [
  {
    id: 'grid',
    tag: 'Quick start',
    sign: '▦',
    Icon: Grid3x3,
    features: ['Grid spacing pre-tuned', 'Circuit breaker armed', 'Backtest 1-click'],
  },
  {
    id: 'explore',
    tag: 'Manual',
    sign: '○',
    Icon: Compass,
    features: ['onboarding.stratExploreFeatureChart', 'onboarding.stratExploreFeatureTools'],
  },
];
