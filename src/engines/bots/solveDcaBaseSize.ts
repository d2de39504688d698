import { buildDcaLadder, type DcaLadder, type DcaLadderParams } from './buildDcaLadder';

interface Wanted extends Pick<DcaLadderParams, 'count' | 'dev' | 'step' | 'vol' | 'direction'> {
  readonly investment: number;
}

interface SolvedSize {
  /** Size of the first buy, and of the first averaging order. */
  readonly base: number;
  readonly soSize: number;
  readonly ladder: DcaLadder;
}

/**
 * Order sizes for a ladder that uses a whole investment. They are rounded down, because the capital lock would remove
 * an order from a ladder that costs even a hundredth of a cent more.
 */
export function solveDcaBaseSize({ investment, ...shape }: Wanted): SolvedSize | null {
  const unit = buildDcaLadder({ ...shape, base: 1 });
  if (!unit || !(investment > 0)) return null;
  const size = Math.floor((investment / unit.modalMax) * 1e8) / 1e8;
  const ladder = buildDcaLadder({ ...shape, base: size });
  return ladder && { base: size, soSize: size, ladder };
}
