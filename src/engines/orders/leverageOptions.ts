const STEPS = [2, 5, 10, 15, 20, 25, 30, 40, 50, 75, 100, 125] as const;

/** Leverages to choose from. The largest allowed one is the last step. */
export const leverageOptions = (cap: number | null): readonly number[] =>
  cap === null ? STEPS : [...STEPS.filter((step) => step < cap), cap];
