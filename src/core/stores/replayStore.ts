import { createStore } from '#base/createStore';
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';

export const REPLAY_SPEEDS = [0.5, 1, 2, 4] as const;

type ReplaySpeed = (typeof REPLAY_SPEEDS)[number];

/** The main chart and the second one. */
export type ChartSlot = 'utama' | 'kedua';

interface Replay {
  readonly active: boolean;
  readonly playing: boolean;
  /** The last shown bar. Other charts than the owner's have other bars and go by `waktuCursor`. */
  readonly cursor: number;
  readonly total: number;
  /** The chart whose replay it is. */
  readonly pemilik: ChartSlot | null;
  readonly simbol: string | null;
  readonly waktuCursor: UnixSeconds | null;
  /** The bars being replayed. They are kept here because the owner's chart comes and goes while the replay stays. */
  readonly candles: readonly Candle[];
  /** The chart that asks to take the replay over. */
  readonly mintaHandoff: ChartSlot | null;
  /**
   * True while the replay passes from one chart to another, so that the old owner does not end the practice session.
   */
  readonly serahTerima: boolean;
}

/** The owner's chart also writes `simbol`, `candles`, `waktuCursor` and a completed hand-over itself. */
interface ReplayState extends Replay {
  readonly speed: ReplaySpeed;
  /** Begins paused on the last bar. */
  enter(total: number, owner?: ChartSlot): void;
  exit(): void;
  /** On the last bar it starts over from the first. */
  play(): void;
  pause(): void;
  togglePlay(): void;
  step(bars: number): void;
  setCursor(bar: number): void;
  setSpeed(speed: ReplaySpeed): void;
  mintaSerahTerima(slot: ChartSlot): void;
  setTotal(total: number): void;
}

const NO_REPLAY: Replay = {
  active: false,
  playing: false,
  cursor: 0,
  total: 0,
  pemilik: null,
  simbol: null,
  waktuCursor: null,
  candles: [],
  mintaHandoff: null,
  serahTerima: false,
};

const clamp = (bar: number, total: number) => Math.max(0, Math.min(bar, total - 1));

/** The one replay of the page, whichever chart shows it. */
export const replayStore = createStore<ReplayState>({ name: 'replay', perUser: true }, (set, get) => ({
  ...NO_REPLAY,
  speed: 1,
  enter: (total, owner = 'utama') =>
    set({ active: true, playing: false, total: Math.max(0, total), cursor: clamp(total, total), pemilik: owner }),
  exit: () => set(NO_REPLAY),
  play: () => set(({ cursor, total }) => ({ playing: true, cursor: cursor === total - 1 ? 0 : cursor })),
  pause: () => set({ playing: false }),
  togglePlay: () => (get().playing ? get().pause() : get().play()),
  step(bars) {
    const { cursor, total, playing } = get();
    if (total <= 0) return;
    const next = clamp(cursor + bars, total);
    set({ cursor: next, playing: playing && next < total - 1 });
  },
  setCursor(bar) {
    const { total } = get();
    if (total > 0) set({ cursor: clamp(bar, total) });
  },
  setSpeed: (speed) => set({ speed }),
  mintaSerahTerima: (slot) => set({ mintaHandoff: slot }),
  setTotal: (total) => set(({ cursor }) => ({ total: Math.max(0, total), cursor: clamp(cursor, total) })),
}));
