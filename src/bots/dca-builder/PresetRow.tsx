import { memo, useMemo } from 'react';
import { botPresetsQuery } from '#core/data/bots/botQueries';
import { type DcaPresetCard, dcaPresetCards } from '#core/format/dcaPresetCards';
import { formatDecimals } from '#core/format/decimals';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { chooseCard } from '#engines/bots/dcaActs';
import { useLanguage, useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { Segmented } from '#ui/Segmented';
import { Skeleton } from '#ui/Skeleton';
import type { DcaAct } from './dcaForm';

/** Presets for DCA bots, in the user's language. */
export function useDcaCards(): readonly DcaPresetCard[] {
  const presets = useServiceQuery(botPresetsQuery()).data?.dca;
  const language = useLanguage();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the cards contain translated texts
  return useMemo(() => dcaPresetCards(presets ?? []), [presets, language]);
}

/** Colour of a preset. The first is the calmest, the last two are the riskiest. */
function toneOf(index: number, count: number) {
  if (index === 0) return 'bull';
  if (index === count - 1) return 'bear';
  return index === count - 2 ? 'hot' : 'warn';
}

interface PresetRowProps {
  readonly cardId: string;
  /** Margin of all orders that the capital lock pays for; null without averaging orders. */
  readonly capital: number | null;
  readonly act: DcaAct;
}

export const PresetRow = memo(function PresetRow({ cardId, capital, act }: PresetRowProps) {
  const t = useTranslate();
  return (
    <section className="part">
      <div className="row">
        <span className="lab">{t('dcaBuilder.presetLabel')}</span>
        <InfoBadge about={t('dcaBuilder.presetLabel')} text={t('dcaBuilder.presetInfo')} />
        {capital !== null && (
          <span className="end lab n">
            {t('dcaBuilder.maxCapitalLabel')} ~${formatDecimals(capital, 0)}
          </span>
        )}
      </div>
      <Presets cardId={cardId} act={act} />
    </section>
  );
});

/** Separate, so that it does not render when only the capital changes. */
const Presets = memo(function Presets({ cardId, act }: Omit<PresetRowProps, 'capital'>) {
  const t = useTranslate();
  const cards = useDcaCards();
  const isLoading = useServiceQuery(botPresetsQuery()).isPending;
  return isLoading ? (
    <div className="presets" aria-busy="true">
      <Skeleton width="100%" height="100%" />
    </div>
  ) : (
    <Segmented
      label={t('dcaBuilder.presetLabel')}
      look="toned"
      value={cardId}
      segments={cards.map(({ id, name, desc }, index) => ({
        value: id,
        label: name,
        title: desc,
        tone: toneOf(index, cards.length),
      }))}
      onChange={(id) => {
        const card = cards.find((one) => one.id === id);
        if (card) act(chooseCard(card));
      }}
    />
  );
});
