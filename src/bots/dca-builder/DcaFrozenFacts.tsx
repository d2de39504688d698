/*
 * Turns the fixed settings of a bot into pairs of label and value and leaves their display to the
 * shared `FrozenFacts` of the builder.
 */
import { FrozenFacts } from '#bots/builder/FrozenFacts';
import { forDirection } from '#core/data/bots/forDirection';
import type { DcaBot } from '#engines/bots/DcaBot';
import { useTranslate } from '#i18n/useTranslate';

interface DcaFrozenFactsProps {
  readonly bot: DcaBot;
  readonly exchange: string;
}

/** Settings of a DCA bot that can't be changed any more. */
export function DcaFrozenFacts({ bot, exchange }: DcaFrozenFactsProps) {
  const t = useTranslate();
  // Direction is listed just for short bots, so a long bot gets three facts and a short one four.
  // `as const` keeps the inserted pair a tuple; as a plain `string[]` it wouldn't fit the declared
  // type.
  const facts: readonly (readonly [string, string])[] = [
    [t('dcaBuilder.pairLabel'), bot.pair],
    [t('dcaBuilder.frozenExchange'), exchange],
    ...(bot.direction === 'short' ? [[t('dcaBuilder.directionLabel'), t('dcaBuilder.directionShort')] as const] : []),
    [
      t(forDirection('dcaBuilder.firstBuyLabel', bot)),
      t(bot.firstBuyMode === 'instant' ? 'dcaBuilder.firstBuyMarketOnActivation' : 'dcaBuilder.firstBuyFollowSchedule'),
    ],
  ];
  // `title` is passed as a text key, not as translated text, unlike the facts, which are
  // translated above.
  return <FrozenFacts facts={facts} title="dcaBuilder.frozenChipTitle" />;
}
