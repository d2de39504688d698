import { classes } from './classes';
import { placeBetween } from './placeBetween';

interface RulerProps {
  /** Describes the ruler in figures for screen readers. */
  readonly text: string;
  readonly low: number;
  readonly high: number;
  readonly now: number;
  /** The price, shown above the needle. */
  readonly nowText: string;
  /** Each gets a tick, such as the levels of a grid. */
  readonly levels: readonly number[];
}

/** Like `Scale`, with a tick for every level and the price above the needle. */
export function Ruler({ text, low, high, now, nowText, levels }: RulerProps) {
  const at = placeBetween(low, high, now);
  const ticks = levels.map((level) => `M${placeBetween(low, high, level).percent * 10} 5V10`).join('');
  return (
    <div className={classes('range', at.isOutside && 'out')} role="img" aria-label={text}>
      <span className="n" style={{ left: `clamp(24px, ${at.percent}%, calc(100% - 24px))` }}>
        {nowText}
      </span>
      <svg viewBox="0 0 1000 10" preserveAspectRatio="none" aria-hidden="true">
        <path d={`${ticks}M0 0V10H1000V0`} />
      </svg>
      <i style={{ left: `${at.percent}%` }} />
    </div>
  );
}
