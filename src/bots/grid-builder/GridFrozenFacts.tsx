import { FrozenFacts } from '#bots/builder/FrozenFacts';
import { formatGridPrice } from '#core/format/gridTexts';
import { formatUsdInFull } from '#core/format/usd';
import type { GridBot } from '#engines/bots/GridBot';
import type { GridSettings } from '#engines/bots/gridChoices';
import { useTranslate } from '#i18n/useTranslate';
import { GRID_ALLOCATION_KEYS } from './AllocationField';
import { percentText } from './advancedRows';
import { GRID_DIRECTION_KEYS } from './DirectionChoice';

interface GridFrozenFactsProps {
  readonly bot: GridBot;
  /** Settings of `bot`, converted for the builder. */
  readonly settings: GridSettings;
  readonly market: string;
  /** Whether the bot has not started yet. Range and count can still be changed then, and have fields of their own. */
  readonly isPending: boolean;
}

/** Settings of a grid bot that can't be changed any more. */
export function GridFrozenFacts({ bot, settings, market, isPending }: GridFrozenFactsProps) {
  const t = useTranslate();
  const range = `$${formatGridPrice(bot.lowRange)} - $${formatGridPrice(bot.highRange)}`;
  const facts: readonly (readonly [label: string, value: string])[] = [
    ['confirmPair', bot.pair],
    ['confirmExchange', market],
    ...(isPending
      ? []
      : ([
          ['confirmRange', range],
          ['gridCountLabel', `${bot.gridCount}`],
        ] as const)),
    ['capitalLabel', formatUsdInFull(bot.capital)],
    ['directionLabel', t(GRID_DIRECTION_KEYS[settings.direction])],
    ['allocationModeLabel', t(GRID_ALLOCATION_KEYS[settings.allocation])],
    ['leverageLabel', bot.leverage ? `${bot.leverage}×` : t('gridBuilder.leverageNone')],
    ['stopLossLabel', bot.stopLossPct ? percentText(bot.stopLossPct) : t('gridBuilder.offState')],
  ];
  return (
    <FrozenFacts
      facts={facts.map(([key, value]) => [t(`gridBuilder.${key}`), value])}
      title="gridBuilder.chipFrozenTitle"
    />
  );
}
