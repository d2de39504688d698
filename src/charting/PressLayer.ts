export interface PointerAt {
  readonly x: number;
  readonly y: number;
  readonly pointer: 'mouse' | 'pen' | 'touch';
  readonly shiftKey: boolean;
  /** 2 for the second press of a double click. */
  readonly clicks: number;
}

export type DragEnd = 'lifted' | 'lost' | 'pinch';

export interface Drag {
  /** While it lasts. */
  readonly cursor?: string;
  /** Goes up and down only: a tap does not move it, and a finger that sets off sideways moves the chart. */
  readonly isUpright?: boolean;
  /** A press that only trembles does not move it. */
  readonly isFirm?: boolean;
  move?(at: PointerAt): void;
  /** `lost`: the system took the pointer. `pinch`: a second finger came, and the first meant nothing. */
  end?(at: PointerAt, how: DragEnd): void;
}

export interface PressLayer {
  /** Takes the press, or leaves it to the next layer and at last to the kit. */
  press?(at: PointerAt): Drag | null;
  /** A press that nobody took, released without having moved. True ends the search. */
  tap?(at: PointerAt): boolean;
  /** The cursor over what lies here, or null. Also the way to follow the pointer. */
  hover?(at: PointerAt): string | null;
  /** A press of the other button, which would open the browser's menu. True when it meant something. */
  menu?(): boolean;
  /** A key, while this chart was pressed last and no text is being typed. True when it meant something. */
  key?(event: KeyboardEvent): boolean;
}

/** Who is asked first. The ground hears what nobody took. */
export type PressRank = 'tool' | 'line' | 'drawing' | 'zone' | 'ground';
