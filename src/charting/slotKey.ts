import type { ChartSlot } from '#core/stores/replayStore';

/** Each chart of the double layout keeps its own settings; the main one's are under the bare key. */
export const slotKey = (key: string, slot: ChartSlot): string => (slot === 'utama' ? key : `${key}:${slot}`);
