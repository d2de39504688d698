import { ArrowDownRight, ArrowUpRight } from 'lucide-react';
import type { DcaLitePlan } from '#engines/bots/dcaLitePlan';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { Segmented } from '#ui/Segmented';
import { Switch } from '#ui/Switch';
import { CapitalDial } from './CapitalDial';
import { LiteDial } from './LiteDial';
import type { LiteAct } from './liteForm';

interface LiteSettingsProps {
  readonly plan: DcaLitePlan;
  readonly act: LiteAct;
}

/** All that can be set: a direction, sliders, and whether the bot begins again. */
export function LiteSettings({ plan, act }: LiteSettingsProps) {
  const t = useTranslate();
  const { isNew, settings, mostCapital, balance } = plan;
  const { direction, cycles, reenters } = settings;
  const dial = { direction, act };
  return (
    <>
      <div className="direction">
        <Segmented
          label={t('dcaBuilder.directionLabel')}
          look="direction"
          value={direction}
          segments={[
            { value: 'long', label: t('dcaBuilder.directionLong'), tone: 'bull', icon: ArrowUpRight },
            { value: 'short', label: t('dcaBuilder.directionShort'), tone: 'bear', icon: ArrowDownRight },
          ]}
          disabled={!isNew}
          onChange={(to) => act(() => ({ direction: to }))}
        />
      </div>
      <section className="part">
        <CapitalDial capital={settings.capital} most={mostCapital} isBound={isNew && balance !== null} act={act} />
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
        <Option name="cycle" isOn={cycles} onChange={(to) => act(() => ({ cycles: to }))} />
        {cycles && <Option name="interval" isOn={reenters} onChange={(to) => act(() => ({ reenters: to }))} />}
        {cycles && reenters && <LiteDial of="intervalMinutes" value={settings.intervalMinutes} {...dial} />}
      </section>
    </>
  );
}

interface OptionProps {
  /** Its texts begin with this. */
  readonly name: 'cycle' | 'interval';
  readonly isOn: boolean;
  readonly onChange: (isOn: boolean) => void;
}

function Option({ name, isOn, onChange }: OptionProps) {
  const t = useTranslate();
  const label = t(`dcaLite.${name}`);
  return (
    <div className="row">
      <span>{label}</span>
      <InfoBadge text={t(`dcaLite.${name}Info`)} label={`${t('signalMenu.infoAria')} ${label}`} />
      <span className="end mu sm">{t(`dcaLite.${name}${isOn ? 'On' : 'Off'}`)}</span>
      <Switch aria-label={label} checked={isOn} onChange={onChange} />
    </div>
  );
}
