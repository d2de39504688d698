export interface ScaleText {
  readonly price: number;
  readonly color: string;
}

/** Prices written on the price scale. Unlike the labels of price lines there may be a thousand of them. */
export interface ScaleTexts {
  /** Where two would cover each other the later one stands beside its place, or is left out where many are. */
  show(texts: readonly ScaleText[]): void;
  remove(): void;
}
