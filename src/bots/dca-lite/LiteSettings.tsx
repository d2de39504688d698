/*
 * Lays out the controls of the lite builder and feeds them from the plan. Each control reports a
 * change of its own field through `act`, and the values shown come back with the next plan.
 * Options that depend on others appear only while those are on: starting again needs cycles, and
 * the interval needs both.
 */
import { memo } from 'react';
import { DirectionChoice } from '#bots/dca-builder/DirectionChoice';
import type { DcaLitePlan } from '#engines/bots/dcaLitePlan';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { Switch } from '#ui/Switch';
import { CapitalDial } from './CapitalDial';
import { LiteDial } from './LiteDial';
import type { LiteAct } from './liteForm';

interface LiteSettingsProps {
  readonly plan: DcaLitePlan;
  readonly act: LiteAct;
}

/** Settings of the lite builder: direction, sliders, and whether the bot starts a new deal after each one. */
export function LiteSettings({ plan, act }: LiteSettingsProps) {
  // `capital` is taken from the plan itself and not from `settings`, because its slider takes a
  // typed value, which need not be a number yet. The balance counts as a limit only for new bots
  // and once it is known.
  const { isNew, settings, capital, mostCapital, balance } = plan;
  const { direction, cycles, reenters } = settings;
  // Spread into the sliders as separate props. `memo` compares `direction` and `act` one by one,
  // so a new object in each render doesn't make the sliders render again.
  const dial = { direction, act };
  // The percentages go through `Number` because the sliders work with numbers, and the one for the
  // stop loss compares strictly with 0.
  return (
    <>
      <DirectionChoice direction={direction} isFixed={!isNew} act={act} />
      <section className="part">
        <CapitalDial capital={capital} most={mostCapital} isBound={isNew && balance !== null} act={act} />
      </section>
      <section className="part duo">
        <LiteDial of="soCount" value={settings.soCount} {...dial} />
        <LiteDial of="volumeScale" value={settings.volumeScale} {...dial} />
        <LiteDial of="takeProfitPct" value={Number(settings.takeProfitPct)} {...dial} />
        <LiteDial of="stopLossPct" value={Number(settings.stopLossPct)} {...dial} />
        <LiteDial of="deviationPct" value={Number(settings.deviationPct)} {...dial} />
        <LiteDial of="stepScale" value={settings.stepScale} {...dial} />
        <LiteDial of="leverage" value={settings.leverage} {...dial} />
      </section>
      <section className="part stack">
        <Option of="cycles" isOn={cycles} act={act} />
        {cycles && <Option of="reenters" isOn={reenters} act={act} />}
        {cycles && reenters && <LiteDial of="intervalMinutes" value={settings.intervalMinutes} {...dial} />}
      </section>
    </>
  );
}

/**
 * Text keys for the two switches. The keys of this table are also the names of the fields that the
 * switches change.
 */
const OPTIONS = {
  cycles: { name: 'dcaLite.cycle', help: 'dcaLite.cycleInfo', on: 'dcaLite.cycleOn', off: 'dcaLite.cycleOff' },
  reenters: {
    name: 'dcaLite.interval',
    help: 'dcaLite.intervalInfo',
    on: 'dcaLite.intervalOn',
    off: 'dcaLite.intervalOff',
  },
} as const;

interface OptionProps {
  readonly of: keyof typeof OPTIONS;
  readonly isOn: boolean;
  readonly act: LiteAct;
}

/**
 * Writes only its own field. Turning `cycles` off therefore hides the switch for `reenters`
 * without sending a change for it.
 */
const Option = memo(({ of: field, isOn, act }: OptionProps) => {
  const t = useTranslate();
  const { name, help, on, off } = OPTIONS[field];
  // Used three times: as the visible text, as the subject of the info badge and as the accessible
  // name of the switch.
  const label = t(name);
  return (
    <div className="row">
      <span>{label}</span>
      <InfoBadge about={label} text={t(help)} />
      <span className="end mu sm">{t(isOn ? on : off)}</span>
      <Switch aria-label={label} checked={isOn} onChange={(to) => act(() => ({ [field]: to }))} />
    </div>
  );
});
