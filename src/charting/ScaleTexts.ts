export interface ScaleText {
  readonly price: number;
  readonly color: string;
}

/** Prices written on the price scale. There may be a thousand of them, unlike labels of price lines. */
export interface ScaleTexts {
  /** A text that would cover another one moves a little, or is left out where many are. */
  show(texts: readonly ScaleText[]): void;
  remove(): void;
}
