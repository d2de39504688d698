/*
 * Lists the settings that a bot can't change, each with a lock and a title that explains it.
 */
import { Lock } from 'lucide-react';
import { forDirection } from '#core/data/bots/forDirection';
import type { DcaBot } from '#engines/bots/DcaBot';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';

interface FrozenFactsProps {
  readonly bot: DcaBot;
  readonly exchange: string;
}

/** What a bot keeps for good. */
export function FrozenFacts({ bot, exchange }: FrozenFactsProps) {
  const t = useTranslate();
  // Direction appears just for a short bot. The name of the first buy depends on the direction as
  // well, so `forDirection` picks its text key from the bot.
  const facts = [
    [t('dcaBuilder.frozenPair'), bot.pair],
    [t('dcaBuilder.frozenExchange'), exchange],
    ...(bot.direction === 'short' ? [[t('dcaBuilder.frozenDirection'), t('dcaBuilder.directionShort')]] : []),
    [
      t(forDirection('dcaBuilder.firstBuyLabel', bot)),
      t(bot.firstBuyMode === 'instant' ? 'dcaBuilder.firstBuyMarketOnActivation' : 'dcaBuilder.firstBuyFollowSchedule'),
    ],
  ];
  // The label serves as the key of its entry, so no two facts may have the same label in any
  // language.
  return (
    <ul className="frozen some">
      {facts.map(([label, value]) => (
        <li key={label} title={t('dcaBuilder.frozenChipTitle', { label })}>
          {label}: <b>{value}</b>
          <span className="vh"> 🔒</span>
          <Icon of={Lock} size="s" />
        </li>
      ))}
    </ul>
  );
}
