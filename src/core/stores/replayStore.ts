import { createStore } from '#base/createStore';
import { barEnd, lastClosedBar } from '#engines/practice/barTimes';
import type { Candle } from '#records/market';
import type { TimeframeCode, UnixSeconds } from '#records/units';
import { paperStore } from './paperStore';

export const REPLAY_SPEEDS = [0.5, 1, 2, 4] as const;

export type ReplaySpeed = (typeof REPLAY_SPEEDS)[number];

/** The main chart, the second one, and the chart in a form. */
export type ChartSlot = 'utama' | 'kedua' | 'form';

/** What is replayed. The list stays as it is: bars are counted in it. */
export interface ReplayHistory {
  readonly tf: TimeframeCode;
  /** Whose candles they are. */
  readonly exchange: string;
  readonly candles: readonly Candle[];
}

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
  /** It is kept here because the owner's chart comes and goes while the replay stays. */
  readonly history: ReplayHistory | null;
  /** The chart that asks to take the replay over. */
  readonly mintaHandoff: ChartSlot | null;
  /** The bar that somebody wants to see, a new record each time. */
  readonly looked: { readonly bar: number } | null;
}

interface ReplayState extends Replay {
  readonly speed: ReplaySpeed;
  /** Begins paused, on the last bar unless another one is given. */
  enter(owner: ChartSlot, symbol: string, history: ReplayHistory, cursor?: number): void;
  exit(): void;
  /** On the last bar it starts over from the first, unless that would undo what was traded. */
  play(): void;
  pause(): void;
  togglePlay(): void;
  step(bars: number): void;
  setCursor(bar: number): void;
  setSpeed(speed: ReplaySpeed): void;
  /** Brings a bar into sight and leaves the cursor where it is. */
  lookAt(bar: number): void;
  /**
   * Goes on with other bars, on the last one that has been seen whole: no change may tell what comes next. False where
   * they begin later: the replay stays as it is.
   */
  changeHistory(history: ReplayHistory): boolean;
  mintaSerahTerima(slot: ChartSlot): void;
  /** The asking chart's answer: it goes on with its own bars, or cannot. False where they begin later. */
  serahTerima(history: ReplayHistory | null): boolean;
}

const NO_REPLAY: Replay = {
  active: false,
  playing: false,
  cursor: 0,
  total: 0,
  pemilik: null,
  simbol: null,
  waktuCursor: null,
  history: null,
  mintaHandoff: null,
  looked: null,
};

/** The cursor and its time change together, so that nobody sees one without the other. */
function cursorOn(history: ReplayHistory | null, bar: number): Partial<Replay> {
  const candles = history?.candles ?? [];
  const cursor = Math.max(0, Math.min(bar, candles.length - 1));
  return { history, total: candles.length, cursor, waktuCursor: candles[cursor]?.time ?? null };
}

/** The last of other bars that closes no later than the one at the cursor; -1 when none does. */
export const lastSeenBar = ({ history, cursor }: Replay, candles: readonly Candle[]): number =>
  lastClosedBar(candles, barEnd(history?.candles ?? [], cursor));

/** Going back to the first bar would undo all that was done in practice trading. */
export const mayStartOver = () => paperStore.getState().perintah.length === 0;

/** The one replay of the page, whichever chart shows it. */
export const replayStore = createStore<ReplayState>({ name: 'replay', perUser: true }, (set, get) => ({
  ...NO_REPLAY,
  speed: 1,
  enter: (pemilik, simbol, history, cursor = history.candles.length - 1) =>
    set({ ...NO_REPLAY, active: true, pemilik, simbol, ...cursorOn(history, cursor) }),
  exit: () => set(NO_REPLAY),
  play() {
    const { active, history, cursor, total } = get();
    const isLast = cursor === total - 1;
    if (active && !(isLast && !mayStartOver())) set({ playing: true, ...(isLast && cursorOn(history, 0)) });
  },
  pause: () => set({ playing: false }),
  togglePlay: () => (get().playing ? get().pause() : get().play()),
  step(bars) {
    const { history, cursor, total, playing } = get();
    const next = cursorOn(history, cursor + bars);
    set({ ...next, playing: playing && next.cursor !== total - 1 });
  },
  setCursor: (bar) => set(({ history }) => cursorOn(history, bar)),
  lookAt: (bar) => set({ looked: { bar } }),
  setSpeed: (speed) => set({ speed }),
  changeHistory(history) {
    const bar = lastSeenBar(get(), history.candles);
    if (get().active && bar >= 0) set(cursorOn(history, bar));
    return bar >= 0;
  },
  mintaSerahTerima: (slot) => set({ mintaHandoff: slot }),
  serahTerima(history) {
    const { active, mintaHandoff: pemilik } = get();
    const bar = history ? lastSeenBar(get(), history.candles) : 0;
    const canTake = active && pemilik !== null && history !== null && bar >= 0;
    set({ ...(canTake && { ...cursorOn(history, bar), pemilik, playing: false }), mintaHandoff: null });
    return bar >= 0;
  },
}));
