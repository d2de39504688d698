import type { OrderPreview } from '#records/trading';

const STEPS = [2, 5, 10, 15, 20, 25, 30, 40, 50, 75, 100, 125] as const;

/**
 * Largest leverage that the service allows for an order. For a risk-sized order, the stop then comes before the
 * liquidation. Null while unknown.
 */
export function leverageCap(preview: OrderPreview | undefined, isRiskSized: boolean): number | null {
  const safe = isRiskSized ? (preview?.safe_max_leverage ?? 0) : 0;
  const most = safe > 0 ? safe : (preview?.max_leverage ?? 0);
  return most > 0 ? most : null;
}

/** Leverages to choose from. The largest allowed one is the last step. */
export const leverageOptions = (cap: number | null): readonly number[] =>
  cap === null ? STEPS : [...STEPS.filter((step) => step < cap), cap];
