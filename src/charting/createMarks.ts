import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { Mark, Marks } from './Marks';

/** Marks of all layers in one set: `lightweight-charts` would draw those of two sets on one bar over each other. */
export function createMarks(onChange: () => void) {
  const sets = new Set<{ marks: readonly Mark[] }>();
  return {
    add(): Marks {
      const own: { marks: readonly Mark[] } = { marks: [] };
      sets.add(own);
      return {
        show(marks) {
          own.marks = marks;
          onChange();
        },
        remove() {
          if (sets.delete(own)) onChange();
        },
      };
    },
    /** Sorted marks on `bars`, each at its bar's time: `lightweight-charts` would put others on the wrong bar. */
    on(bars: readonly Candle[]): readonly Mark[] {
      const found: Mark[] = [];
      for (const mark of [...sets].flatMap(({ marks }) => marks)) {
        const bar = bars[lastBarAt(bars, mark.time)];
        if (bar && (bar !== bars.at(-1) || mark.time < bar.time + lengthOfLast(bars))) {
          found.push({ ...mark, time: bar.time });
        }
      }
      return found.sort((a, b) => a.time - b.time);
    },
  };
}

const lengthOfLast = (bars: readonly Candle[]) => (bars.at(-1)?.time ?? 0) - (bars.at(-2)?.time ?? 0) || 60;
