/*
 * Edits the preset, grid count and bounds of a bot, warns if its levels are too small for the
 * exchange, and shows the chart. All values come from the plan, and edits return through `act`,
 * from the fields as well as from dragging on the chart. The chart gets no timeframe, so it runs
 * with its own.
 */
import { useChartHeight } from '#bots/builder/useChartHeight';
import { formatDecimals } from '#core/format/decimals';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { gridActs } from '#engines/bots/gridActs';
import { plain } from '#engines/bots/gridForm';
import type { GridPlan } from '#engines/bots/gridPlan';
import { useTranslate } from '#i18n/useTranslate';
import { FieldFrame } from '#ui/FieldFrame';
import { Note } from '#ui/Note';
import { Select } from '#ui/overlays/Select';
import { BoundFields } from './BoundFields';
import { CountDial } from './CountDial';
import type { GridAct } from './gridBuilderForm';
import { RangeChart } from './RangeChart';
import { usePresetCards } from './usePresetCards';

/**
 * Upper limit in px: a height of 500 from useChartHeight becomes 320, while 250 stays.
 */
const CHART_HEIGHT = 320;

interface StructurePartProps {
  readonly plan: GridPlan;
  readonly act: GridAct;
}

/** Preset, range and size of a bot that has not been activated yet. */
export function StructurePart({ plan, act }: StructurePartProps) {
  const { card, bounds, faults, gridCount, sizing, exchange, pair, settings, levels, guides } = plan;
  const t = useTranslate();
  const cards = usePresetCards();
  const own = { presetKey: card.presetKey, name: card.presetKey };
  // The select needs a choice for its current value. If the bot's preset isn't among the cards, an
  // entry with the key as its name goes first: key `x` with cards `a` and `b` gives `x`, `a`, `b`.
  const choices = cards.some(({ presetKey }) => presetKey === card.presetKey) ? cards : [own, ...cards];
  // Only fills in the hint about the needed capital, which is left out when that amount is null.
  const count = plain(gridCount);
  const choose = (key: string) => {
    // Looks in the cards, not in the choices. The added entry has no card behind it, so picking it
    // sends nothing.
    const chosen = cards.find(({ presetKey }) => presetKey === key);
    if (chosen) act(gridActs.chooseCard(chosen));
  };
  return (
    <>
      <div className="part duo">
        <FieldFrame label={t('gridBuilder.fieldPreset')}>
          {(control) => (
            <Select
              {...control}
              look="box"
              value={card.presetKey}
              onChange={choose}
              choices={choices.map(({ presetKey, name }) => ({ value: presetKey, label: name }))}
            />
          )}
        </FieldFrame>
        <CountDial gridCount={gridCount} fault={faults.gridCount} act={act} />
        <BoundFields bounds={bounds} low={faults.low} high={faults.high} near={plan.price} act={act} />
      </div>
      {sizing.isBelowLeast && (
        <Note tone="warn" role="status">
          {t('gridBuilder.belowMinEdit', {
            perLevel: formatDecimals(sizing.perLevel),
            exchange: exchangeDisplayName(exchange),
          })}{' '}
          {sizing.capitalNeeded !== null &&
            t('gridBuilder.belowMinEditHint', {
              capital: formatDecimals(plain(settings.capital), 0),
              needed: formatDecimals(sizing.capitalNeeded, 0),
              count,
            })}
        </Note>
      )}
      <RangeChart
        symbol={pair}
        exchange={exchange}
        levels={levels}
        guides={guides}
        act={act}
        height={Math.min(useChartHeight(), CHART_HEIGHT)}
      />
    </>
  );
}
