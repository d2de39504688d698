/**
 * Shortens a long series for a curve. Keeps the first and the last value, and the extremes of every stretch in between.
 */
export function thinOut(values: readonly number[], most = 700): readonly number[] {
  if (values.length <= most) return values;
  const stretches = Math.max(1, Math.floor((most - 2) / 2));
  const width = values.length / stretches;
  const kept = values.slice(0, 1);
  for (let stretch = 0; stretch < stretches; stretch += 1) {
    const part = values.slice(Math.floor(stretch * width), Math.floor((stretch + 1) * width));
    if (part.length === 0) continue;
    const [lowest, highest] = [Math.min(...part), Math.max(...part)];
    kept.push(...(part.indexOf(lowest) <= part.indexOf(highest) ? [lowest, highest] : [highest, lowest]));
  }
  return [...kept, ...values.slice(-1)];
}
