import { useMemo } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { GridMiniChart } from '#bots/charts/GridMiniChart';
import { gridBotLines } from '#bots/charts/gridBotLines';
import { BotChartDialog } from '#bots/list/BotChartDialog';
import { tickerQuery } from '#core/data/market';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { GridBot } from '#engines/bots/GridBot';
import { generateGridLevels } from '#engines/bots/generateGridLevels';
import { useTranslate } from '#i18n/useTranslate';

interface GridChartDialogProps {
  readonly bot: GridBot;
  readonly open: boolean;
  readonly onClose: () => void;
  readonly onNav: NavigateTab;
}

export function GridChartDialog({ bot, ...dialog }: GridChartDialogProps) {
  const t = useTranslate();
  const { pair, exchange, lowRange, highRange, gridCount, gridSpacingMode } = bot;
  const mmr = numberOrNull(useServiceQuery(tickerQuery(pair, exchange)).data?.mmr) ?? undefined;
  const levels = useMemo(
    () => generateGridLevels(lowRange, highRange, gridCount, gridSpacingMode),
    [lowRange, highRange, gridCount, gridSpacingMode],
  );
  const { lines, legend, warns } = useMemo(() => gridBotLines(bot, levels, t, mmr), [bot, levels, t, mmr]);
  return (
    <BotChartDialog {...dialog} bot={bot} detail={`${gridCount} grids`}>
      <GridMiniChart
        symbol={pair}
        exchange={exchange}
        gridLevels={levels}
        overlayLines={lines}
        warnChips={warns}
        legend={legend}
        initialTf="60"
        height={300}
      />
    </BotChartDialog>
  );
}
