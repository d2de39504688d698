export interface ScaleText {
  readonly price: number;
  readonly color: string;
}

/** Prices written on the price scale. Unlike the labels of price lines there may be a thousand of them. */
export interface ScaleTexts {
  /** Where two would cover each other, the first one is written. */
  show(texts: readonly ScaleText[]): void;
  remove(): void;
}
