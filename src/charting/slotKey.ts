import type { ChartSlot } from '#core/stores/replayStore';

/** Storage key of a setting that each chart of the double layout has for itself. The main chart uses the bare `key`. */
export const slotKey = (key: string, slot: ChartSlot): string => (slot === 'utama' ? key : `${key}:${slot}`);
