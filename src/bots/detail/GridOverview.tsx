/*
 * Lays out the overview of a grid bot's page: the price chart with its fills on one side, the
 * busiest levels and the risk figures on the other. Tags and the note about an exchange block are
 * tied to the running status, so a stopped bot that still carries a block or an armed entry shows
 * neither.
 */
import { useMemo } from 'react';
import { isPositive } from '#base/isPositive';
import { GridBotChart } from '#bots/charts/GridBotChart';
import { botPrice } from '#core/format/botPrice';
import { useTranslate } from '#i18n/useTranslate';
import { PanelHead } from '#ui/PanelHead';
import { Tag } from '#ui/Tag';
import type { GridPage } from './BotPage';
import { blockWord, ExchangeBlockNote } from './ExchangeBlockNote';
import { RiskStatus } from './RiskStatus';
import { TopLevels } from './TopLevels';

export function GridOverview({ page }: { readonly page: GridPage }) {
  const t = useTranslate();
  const { bot, trades } = page;
  const { entryTriggerPrice } = bot;
  const isRunning = bot.status === 'running';
  // Trades without a `filledAt` are dropped, as a point needs a time. The memo keeps the same
  // array until `trades` changes, so other redraws hand the chart an unchanged prop.
  const fills = useMemo(
    () => trades.flatMap(({ filledAt, side }) => (filledAt ? [{ time: filledAt, side }] : [])),
    [trades],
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
        <GridBotChart bot={bot} fills={fills} height={360} />
      </section>
      <div className="plate aside">
        <TopLevels trades={trades} />
        <RiskStatus page={page} />
      </div>
    </div>
  );
}
