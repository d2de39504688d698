const STEPS = [2, 5, 10, 15, 20, 25, 30, 40, 50, 75, 100, 125] as const;

/** Leverages to choose from, with the present one. The largest allowed one is the last step. */
export function leverageOptions(cap: number | null, leverage: number): readonly number[] {
  const steps = cap === null ? STEPS : [...STEPS.filter((step) => step < cap), cap];
  return [...new Set([...steps, leverage])].sort((a, b) => a - b);
}
