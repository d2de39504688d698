export interface PriceLine {
  readonly key: string;
  readonly price: number;
  readonly color: string;
  readonly width?: 1 | 2 | 3 | 4;
  readonly dash?: 'solid' | 'dashed' | 'dotted' | 'large';
  readonly title?: string;
  readonly hasLabel?: boolean;
  readonly isHidden?: boolean;
  /** Makes the line draggable. Returns whether the price is accepted; if not, the line goes back. */
  readonly drop?: (price: number) => boolean;
  /** Whether only a mouse can drag the line: a finger may just be scrolling. */
  readonly isForMouse?: boolean;
  /** Called with the price during a drag, and with null at its end. */
  readonly onDrag?: (price: number | null) => void;
  /** Returns the nearest price to which the line may be dragged. */
  readonly allow?: (price: number) => number;
}

/** Price lines of one layer. */
export interface PriceLines {
  show(lines: readonly PriceLine[]): void;
  remove(): void;
}
