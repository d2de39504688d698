import { createStore } from '#base/createStore';
import { barEnd, lastClosedBar } from '#engines/practice/barTimes';
import type { Candle } from '#records/market';
import type { TimeframeCode, UnixSeconds } from '#records/units';
import { practiceStore } from './practiceStore';

export const REPLAY_SPEEDS = [0.5, 1, 2, 4] as const;

export type ReplaySpeed = (typeof REPLAY_SPEEDS)[number];

/** The main chart, the second one, and the chart in a form, in this order. */
export type ChartSlot = 'utama' | 'kedua' | 'form';

/** The candles of a replay. The list must not change, since bars are counted by their index in it. */
export interface ReplayHistory {
  readonly tf: TimeframeCode;
  readonly exchange: string;
  readonly candles: readonly Candle[];
}

interface Replay {
  readonly active: boolean;
  readonly playing: boolean;
  /** Index of the last visible bar. Charts other than the owner's have other bars, and use `cursorTime`. */
  readonly cursor: number;
  readonly total: number;
  /** The chart that owns the replay. */
  readonly owner: ChartSlot | null;
  readonly symbol: string | null;
  readonly cursorTime: UnixSeconds | null;
  /** Kept here, since the owner's chart may unmount while the replay continues. */
  readonly history: ReplayHistory | null;
  /** The chart that asks to take over the replay. */
  readonly newOwner: ChartSlot | null;
  /** The bar that the user wants to see. Each request makes a new record. */
  readonly looked: { readonly bar: number } | null;
}

interface ReplayState extends Replay {
  readonly speed: ReplaySpeed;
  /** Starts a replay, paused on its last bar or on `cursor`. */
  enter(owner: ChartSlot, symbol: string, history: ReplayHistory, cursor?: number): void;
  exit(): void;
  /** On the last bar, it starts over from the first, unless that would undo trades. */
  play(): void;
  pause(): void;
  togglePlay(): void;
  step(bars: number): void;
  setCursor(bar: number): void;
  setSpeed(speed: ReplaySpeed): void;
  /** Brings a bar into view without moving the cursor. */
  lookAt(bar: number): void;
  /**
   * Continues with other bars, on their `barToContinue`, so that the change reveals no later price. False if all of them
   * close later; the replay then stays as it is.
   */
  changeHistory(history: ReplayHistory): boolean;
  askToTakeOver(slot: ChartSlot): void;
  /**
   * Answer of the chart that asked to take over: its own bars, or null if it can't take over. False if all of them are
   * later.
   */
  handOver(history: ReplayHistory | null): boolean;
}

const NO_REPLAY: Replay = {
  active: false,
  playing: false,
  cursor: 0,
  total: 0,
  owner: null,
  symbol: null,
  cursorTime: null,
  history: null,
  newOwner: null,
  looked: null,
};

/** Sets the cursor and its time together, so that they always match. */
function cursorOn(history: ReplayHistory | null, bar: number): Partial<Replay> {
  const candles = history?.candles ?? [];
  const cursor = Math.max(0, Math.min(bar, candles.length - 1));
  return { history, total: candles.length, cursor, cursorTime: candles[cursor]?.time ?? null };
}

/** Index of the last of these candles that closes no later than the bar at the cursor; -1 if none does. */
export const lastSeenBar = ({ history, cursor }: Replay, candles: readonly Candle[]): number =>
  lastClosedBar(candles, barEnd(history?.candles ?? [], cursor));

/** `lastSeenBar`, or a later bar if the practice account has already seen more than the chart shows. */
function barToContinue(replay: Replay, candles: readonly Candle[]): number {
  const { isAhead, leg } = practiceStore.getState();
  return isAhead ? lastClosedBar(candles, leg.time) : lastSeenBar(replay, candles);
}

/** Whether the replay may start over from its first bar. That would undo everything done in practice trading. */
export const mayStartOver = () => practiceStore.getState().commands.length === 0;

/** The page's only replay, whichever chart shows it. */
export const replayStore = createStore<ReplayState>({ name: 'replay', perUser: true }, (set, get) => ({
  ...NO_REPLAY,
  speed: 1,
  enter: (owner, symbol, history, cursor = history.candles.length - 1) =>
    set({ ...NO_REPLAY, active: true, owner, symbol, ...cursorOn(history, cursor) }),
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
    const bar = barToContinue(get(), history.candles);
    if (get().active && bar >= 0) set(cursorOn(history, bar));
    return bar >= 0;
  },
  askToTakeOver: (slot) => set({ newOwner: slot }),
  handOver(history) {
    const { active, newOwner: owner } = get();
    const bar = history ? barToContinue(get(), history.candles) : 0;
    const canTake = active && owner !== null && history !== null && bar >= 0;
    set({ ...(canTake && { ...cursorOn(history, bar), owner, playing: false }), newOwner: null });
    return bar >= 0;
  },
}));
