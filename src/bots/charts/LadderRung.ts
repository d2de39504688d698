/** An averaging order of a DCA bot, as its chart shows it. */
export interface LadderRung {
  readonly price: number;
  readonly label: string;
  /** Placed, or filled already. */
  readonly filled: boolean;
}
