export interface Figure {
  readonly name: string;
  readonly value: string;
  readonly goal: string;
  readonly isReached: boolean;
}

/** What one round measured, by name. */
export type Measured = Readonly<Record<string, number>>;

/** Something that a chart has to bear. Each `….load.ts` exports one. */
export interface Load {
  measure(): Promise<Measured>;
  /** Gets the median of each figure over all rounds. */
  judge(medians: Measured): readonly Figure[];
}
