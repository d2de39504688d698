export interface Figure {
  readonly name: string;
  readonly value: string;
  readonly goal: string;
  readonly isReached: boolean;
}

/** Figures of one round, by name. */
export type Measured = Readonly<Record<string, number>>;

/** Benchmark of a chart. Each `….load.ts` exports one. */
export interface Load {
  measure(): Promise<Measured>;
  /** Gets the median of each figure over all rounds. */
  judge(medians: Measured): readonly Figure[];
}
