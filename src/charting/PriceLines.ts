export interface PriceLine {
  readonly key: string;
  readonly price: number;
  readonly color: string;
  readonly width?: 1 | 2 | 3 | 4;
  readonly dash?: 'solid' | 'dashed' | 'dotted' | 'large';
  readonly title?: string;
  readonly hasLabel?: boolean;
  readonly isHidden?: boolean;
  /** Makes it draggable. Answers whether the price is taken; else the line goes back. */
  readonly drop?: (price: number) => boolean;
  /** Told where the line is dragged to, and null at the end. */
  readonly onDrag?: (price: number | null) => void;
  /** The nearest price that the line may be dragged to. */
  readonly allow?: (price: number) => number;
}

/** The lines of one layer. */
export interface PriceLines {
  show(lines: readonly PriceLine[]): void;
  remove(): void;
}
