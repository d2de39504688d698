/*
 * Names the preset, pair, exchange and direction of the bot in a review block. The preset's icon
 * and name are looked up among the preset cards.
 */
import { memo } from 'react';
import type { GridDirection } from '#engines/bots/gridChoices';
import { useTranslate } from '#i18n/useTranslate';
import { KeyValue } from '#ui/KeyValue';
import { GRID_DIRECTION_KEYS } from './DirectionChoice';
import { ReviewBlock } from './ReviewBlock';
import { usePresetCards } from './usePresetCards';

interface StrategyBlockProps {
  readonly presetKey: string;
  readonly symbol: string;
  readonly market: string;
  readonly direction: GridDirection;
}

export const StrategyBlock = memo(function StrategyBlock(props: StrategyBlockProps) {
  const { presetKey, symbol, market, direction } = props;
  const t = useTranslate();
  // Only the given key is lowercased, so a card matches just when its own key is in lower case.
  // Without a match the row shows the key as it was given.
  const card = usePresetCards().find((known) => known.presetKey === presetKey.toLowerCase());
  return (
    <ReviewBlock title={t('gridBuilder.confirmStrategy')}>
      <KeyValue label={t('gridBuilder.fieldPreset')}>{card ? `${card.icon} ${card.name}` : presetKey}</KeyValue>
      <KeyValue label={t('gridBuilder.confirmPair')}>{symbol}</KeyValue>
      <KeyValue label={t('gridBuilder.confirmExchange')}>{market}</KeyValue>
      <KeyValue label={t('gridBuilder.directionLabel')}>{t(GRID_DIRECTION_KEYS[direction])}</KeyValue>
    </ReviewBlock>
  );
});
