/*
 * Ranks a grid's levels by their number of trades and draws a meter for the busiest ones. The
 * count is taken anew only when `trades` changes, and the meters are scaled to the first level,
 * which therefore is full.
 */
import { useMemo } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { Meter } from '#ui/Meter';
import { PanelHead } from '#ui/PanelHead';
import type { GridPage } from './BotPage';
import type { GridFill } from './gridFills';

const SHOWN = 5;

interface Busy {
  readonly level: number;
  readonly count: number;
  /**
   * Side of the level's last trade in list order, not of the majority. It sets the meter's colour.
   */
  readonly side: GridFill['side'];
}

/** Levels with the most trades. */
function busiestLevels(trades: readonly GridFill[]): readonly Busy[] {
  const counted = new Map<number, Busy>();
  // BUY on level 3, SELL on 5, SELL on 3 gives level 3 twice with side SELL, and level 5 once.
  for (const { level, side } of trades)
    counted.set(level, { level, side, count: (counted.get(level)?.count ?? 0) + 1 });
  // The sort is stable, so levels with equal counts stay in the order in which they first
  // appeared.
  return [...counted.values()].sort((a, b) => b.count - a.count).slice(0, SHOWN);
}

export function TopLevels({ trades }: Pick<GridPage, 'trades'>) {
  const t = useTranslate();
  const levels = useMemo(() => busiestLevels(trades), [trades]);
  // The list is sorted, so its first count is the highest. The 1 only stands in for an empty list.
  const most = levels[0]?.count ?? 1;
  return (
    <section>
      <PanelHead title={t('botDetail.aside.grid.title')} />
      <div className="body">
        {levels.length === 0 && <p className="mu">{t('botDetail.aside.grid.empty')}</p>}
        {levels.map(({ level, count, side }) => (
          <div key={level} className="top-level">
            <span className="n">L{level}</span>
            <Meter
              label={`L${level}`}
              value={count}
              max={most}
              tone={side === 'BUY' ? 'bull' : 'bear'}
              text={`${count}×`}
            />
            <span className="n">
              {count} <span className="mu">×</span>
            </span>
          </div>
        ))}
      </div>
    </section>
  );
}
