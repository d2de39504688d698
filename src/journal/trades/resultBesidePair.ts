/** Moves the result beside the pair, so that phones show it without scrolling sideways. */
export function resultBesidePair(ids: readonly string[]): readonly string[] {
  const others = ids.filter((id) => id !== 'pnl');
  return others.length < ids.length ? others.toSpliced(others.indexOf('pair') + 1, 0, 'pnl') : ids;
}
