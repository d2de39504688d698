import { buildDcaLadder, type DcaLadder, type DcaLadderParams } from './buildDcaLadder';

interface Wanted extends Pick<DcaLadderParams, 'count' | 'dev' | 'step' | 'vol' | 'direction'> {
  readonly investment: number;
}

interface SolvedSize {
  /** Of the first buy and of the first averaging order. */
  readonly base: number;
  readonly soSize: number;
  readonly ladder: DcaLadder;
}

/**
 * How large the orders of a ladder are that takes a whole investment. Rounded down: a ladder that is only a hundredth of
 * a cent dearer is cut by the bot's own limit on capital.
 */
export function solveDcaBaseSize({ investment, ...shape }: Wanted): SolvedSize | null {
  const unit = buildDcaLadder({ ...shape, base: 1 });
  if (!unit || !(investment > 0)) return null;
  const size = Math.floor((investment / unit.modalMax) * 1e8) / 1e8;
  const ladder = buildDcaLadder({ ...shape, base: size });
  return ladder && { base: size, soSize: size, ladder };
}
