import { useMemo } from 'react';
import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import { GridMiniChart } from '#bots/charts/GridMiniChart';
import { gridBotLines } from '#bots/charts/gridBotLines';
import { botPrice } from '#core/format/botPrice';
import { generateGridLevels } from '#engines/bots/generateGridLevels';
import { useTranslate } from '#i18n/useTranslate';
import { PanelHead } from '#ui/PanelHead';
import { Tag } from '#ui/Tag';
import type { GridPage } from './BotPage';
import { blockWord, ExchangeBlockNote } from './ExchangeBlockNote';
import { RiskStatus } from './RiskStatus';
import { TopLevels } from './TopLevels';

export function GridOverview({ page }: { readonly page: GridPage }) {
  const t = useTranslate();
  const { bot, fills, mmr } = page;
  const { pair, exchange, lowRange, highRange, gridCount, gridSpacingMode, entryTriggerPrice } = bot;
  const isRunning = bot.status === 'running';
  const levels = useMemo(
    () => generateGridLevels(lowRange, highRange, gridCount, gridSpacingMode),
    [lowRange, highRange, gridCount, gridSpacingMode],
  );
  const { lines, legend, warns } = useMemo(() => gridBotLines(bot, levels, t, mmr), [bot, levels, t, mmr]);
  const marks = useMemo(
    () =>
      fills.flatMap(({ ts, detail }) => {
        const time = numberOrNull(detail?.exchange_filled_at) || ts;
        const side = String(detail?.side).toUpperCase() === 'SELL' ? ('SELL' as const) : ('BUY' as const);
        return time ? [{ time, side }] : [];
      }),
    [fills],
  );
  return (
    <div className="plate overview">
      <section>
        <PanelHead title={`Price & ${t('botDetail.chart.gridTitle')}`}>
          {isRunning && bot.exchangeBlock && <Tag tone="bear">{t(blockWord(bot.exchangeBlock))}</Tag>}
          {isRunning && bot.entryArmed && isPositive(entryTriggerPrice) && (
            <Tag tone="warn">{t('botDetail.chart.grid.waitingTrigger', { price: botPrice(entryTriggerPrice) })}</Tag>
          )}
        </PanelHead>
        {isRunning && bot.exchangeBlock && <ExchangeBlockNote block={bot.exchangeBlock} />}
        <GridMiniChart
          symbol={pair}
          exchange={exchange}
          gridLevels={levels}
          fillMarkers={marks}
          overlayLines={lines}
          warnChips={warns}
          legend={legend}
          initialTf="60"
          height={360}
        />
      </section>
      <div className="plate aside">
        <TopLevels fills={fills} />
        <RiskStatus page={page} />
      </div>
    </div>
  );
}
