import type { Position } from '#records/trading';
import type { Fraction } from '#records/units';

/** Everything that sizes an order besides its own prices, whichever way it is made. */
export interface OrderTerms {
  /** Exchange that the order goes to. Empty while unknown. */
  readonly exchange: string;
  /** Balance that orders can use; null while unknown. */
  readonly balance: number | null;
  readonly risk: Fraction;
  readonly leverage: number;
  /** The user's own limit for the leverage; null for none. */
  readonly ceiling: number | null;
  /** The user's open positions: an order may add to one of them. */
  readonly positions: readonly Position[];
  /** Maintenance margin of the pair, as a share of a position's value; missing while unknown. */
  readonly mmr?: Fraction;
  /** Key of the text that says why nothing may be sent yet. */
  readonly waitsFor: string | null;
}
