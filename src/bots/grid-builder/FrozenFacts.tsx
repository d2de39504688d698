/*
 * Lists the fixed settings of a bot as locked label and value pairs. Most values are read from the
 * bot itself, but direction and allocation come from the converted settings, whose values are the
 * keys of the label maps.
 */
import { Lock } from 'lucide-react';
import { formatGridPrice } from '#core/format/gridTexts';
import { formatUsd } from '#core/format/usd';
import type { GridBot } from '#engines/bots/GridBot';
import type { GridSettings } from '#engines/bots/gridChoices';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { GRID_ALLOCATION_KEYS } from './AllocationField';
import { percentText } from './advancedRows';
import { GRID_DIRECTION_KEYS } from './DirectionChoice';

interface FrozenFactsProps {
  readonly bot: GridBot;
  /** As the builder reads them. */
  readonly settings: GridSettings;
  readonly market: string;
  /** Range and count can still be changed, and have fields of their own. */
  readonly isPending: boolean;
}

/** What can't be changed of a bot any more. */
export function FrozenFacts({ bot, settings, market, isPending }: FrozenFactsProps) {
  const t = useTranslate();
  const range = `$${formatGridPrice(bot.lowRange)} - $${formatGridPrice(bot.highRange)}`;
  // The first entry of each pair is the end of a `gridBuilder.` translation key and also serves as
  // React key, so it must be unique. Range and count are left out while the bot is pending. A
  // leverage of 5 reads `5×`; zero or a missing value gives the "none" text, and a missing stop
  // loss the "off" text.
  const facts: readonly (readonly [label: string, value: string])[] = [
    ['confirmPair', bot.pair],
    ['confirmExchange', market],
    ...(isPending
      ? []
      : ([
          ['confirmRange', range],
          ['confirmGridCount', `${bot.gridCount}`],
        ] as const)),
    ['confirmCapital', formatUsd(bot.capital, 0)],
    ['summaryDirection', t(GRID_DIRECTION_KEYS[settings.direction])],
    ['allocationModeLabel', t(GRID_ALLOCATION_KEYS[settings.allocation])],
    ['leverageLabel', bot.leverage ? `${bot.leverage}×` : t('gridBuilder.leverageNone')],
    ['stopLossLabel', bot.stopLossPct ? percentText(bot.stopLossPct) : t('gridBuilder.offState')],
  ];
  return (
    <ul className="frozen-facts">
      {facts.map(([key, value]) => {
        // Used twice, as the visible label and inside the tooltip.
        const label = t(`gridBuilder.${key}`);
        return (
          <li key={key} title={t('gridBuilder.chipFrozenTitle', { label })}>
            {label}: <b>{value}</b> <Icon of={Lock} size="s" />
          </li>
        );
      })}
    </ul>
  );
}
