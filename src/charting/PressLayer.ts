export interface PointerAt {
  readonly x: number;
  readonly y: number;
  readonly pointer: 'mouse' | 'pen' | 'touch';
  readonly shiftKey: boolean;
  /** 2 for the second press of a double click. */
  readonly clicks: number;
}

export type DragEnd = 'lifted' | 'lost' | 'undone';

export interface Drag {
  /** CSS cursor during the drag. */
  readonly cursor?: string;
  /** Moves up and down only: a tap doesn't move it, and a finger that starts sideways scrolls the chart. */
  readonly isUpright?: boolean;
  /** Starts only when the pointer has moved further than in a tap. */
  readonly isFirm?: boolean;
  move?(at: PointerAt): void;
  /** `lost`: ended by the browser or a sideways move. `undone`: by Escape, or a second finger that came to zoom. */
  end?(at: PointerAt, how: DragEnd): void;
}

export interface PressLayer {
  /** Returns a drag to take the press. Null leaves it to the next layer, and at last to `lightweight-charts`. */
  press?(at: PointerAt): Drag | null;
  /** Called when a press that no layer took ends without having moved. True keeps it from the next layers. */
  tap?(at: PointerAt): boolean;
  /** CSS cursor at this position, or null. All layers are called, so this is also how a layer follows the pointer. */
  hover?(at: PointerAt): string | null;
  /** Called before the browser's context menu opens. True keeps the menu closed. */
  menu?(): boolean;
  /** Called for keys while this chart was pressed last and no text is being typed. True when the layer used the key. */
  key?(event: KeyboardEvent): boolean;
}

/** Order in which layers get a press. `ground` gets what no other layer took. */
export type PressRank = 'tool' | 'line' | 'drawing' | 'zone' | 'ground';
