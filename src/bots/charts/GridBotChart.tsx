/*
 * Works out everything drawn over a grid bot's candles and hands it to `BotChart`, which gets the
 * finished lists. The bot's range, count and spacing give the price levels. These become the grid
 * lines, fix the price range to keep in sight, and go into `gridBotLines` for the orders, exits,
 * legend and warnings.
 */
import { useMemo } from 'react';
import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { FillMarker } from '#chart/ChartCardProps';
import { extraLines } from '#chart/lines/extraLines';
import { gridLines } from '#chart/lines/gridLines';
import { fillMarks } from '#chart/marks/FillMarks';
import { tickerQuery } from '#core/data/market';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { GridBot } from '#engines/bots/GridBot';
import { generateGridLevels } from '#engines/bots/generateGridLevels';
import { useTranslate } from '#i18n/useTranslate';
import { BotChart } from './BotChart';
import { gridBotLines } from './gridBotLines';

interface GridBotChartProps {
  readonly bot: GridBot;
  readonly fills?: readonly FillMarker[];
  /** Height of the price pane in px. */
  readonly height?: number;
}

/** Orders, levels and exits of a grid bot, on the candles of its pair. */
export function GridBotChart({ bot, fills, height = 300 }: GridBotChartProps) {
  const t = useTranslate();
  const { pair, exchange, lowRange, highRange, gridCount, gridSpacingMode } = bot;
  // The service sends 0 if the exchange does not publish the rate.
  const mmr = numberOrNull(useServiceQuery(tickerQuery(pair, exchange)).data?.mmr) || undefined;
  // Depends on four fields and not on `bot`, so a new bot object with the same grid keeps this
  // array, and `range` with it.
  const levels = useMemo(
    () => generateGridLevels(lowRange, highRange, gridCount, gridSpacingMode),
    [lowRange, highRange, gridCount, gridSpacingMode],
  );
  // Runs again when the ticker query delivers `mmr`; until then it is undefined.
  const { lines, legend, warns } = useMemo(() => gridBotLines(bot, levels, t, mmr), [bot, levels, t, mmr]);
  const shown = useMemo(() => [...gridLines(levels), ...extraLines(lines)], [levels, lines]);
  const marks = useMemo(() => fillMarks(fills), [fills]);
  // Lowest and highest level. Without levels both are undefined and the filter leaves an empty
  // list.
  const range = useMemo(() => [levels[0], levels.at(-1)].filter(isPositive), [levels]);
  return (
    <BotChart
      symbol={pair}
      exchange={exchange}
      tf="60"
      height={height}
      lines={shown}
      marks={marks}
      inSight={range}
      warnings={warns}
      legend={legend}
    />
  );
}
