/*
 * Edits when a bot buys and how large its buys are. The chosen interval steers the card: it
 * decides whether an hour, the mode of the first buy, a note on filters or the `Reentry` part is
 * shown. No state is kept here; every control hands `act` a change, and the next `schedule` brings
 * the result. Simple changes return just the fields they touch, while the cycle switch and the
 * interval go through `setCycles` and `chooseInterval`. The same card serves new and existing
 * bots, with small differences set by `isEdited`.
 */
import { memo } from 'react';
import { forDirection } from '#core/data/bots/forDirection';
import type { DcaInterval } from '#engines/bots/DcaChoices';
import { chooseInterval, setCycles } from '#engines/bots/dcaActs';
import type { DcaSchedulePlan } from '#engines/bots/dcaPlan';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { FieldFrame } from '#ui/FieldFrame';
import { InfoBadge } from '#ui/InfoBadge';
import { NumberField } from '#ui/NumberField';
import { Select } from '#ui/overlays/Select';
import { Segmented } from '#ui/Segmented';
import { Switch } from '#ui/Switch';
import type { DcaAct } from './dcaForm';
import { INTERVAL_LABELS } from './intervalLabels';
import { Reentry } from './Reentry';

/**
 * Intervals offered in every mode; 'continuous' is added below under a condition. `satisfies`
 * checks the entries against `DcaInterval` and keeps their literal types.
 */
const CLOCKS = ['hourly', 'daily', 'weekly', 'monthly', 'trigger'] as const satisfies readonly DcaInterval[];
/**
 * Runs from '00:00' to '23:00'. The padding matters, as `jakartaHour` reads the first two
 * characters: '20:00' gives (20 + 7) % 24 = 3, but '9:00' would give NaN.
 */
const HOURS = Array.from({ length: 24 }, (_, hour) => `${String(hour).padStart(2, '0')}:00`);

/** Hour in Jakarta for a UTC time. Traders here think in Jakarta's time. */
const jakartaHour = (clock: string) => (Number(clock.slice(0, 2)) + 7) % 24;

/**
 * Stands in wherever `dynamicMultiplier` is null. Choosing a size mode also stores it then,
 * whereas a multiplier that is already set, such as 1.8, is kept when the mode changes.
 */
const USUAL_MULTIPLIER = 1.5;

interface ScheduleCardProps {
  readonly schedule: DcaSchedulePlan;
  /**
   * Chooses between wordings only; no option depends on it.
   */
  readonly direction: Direction;
  /**
   * Matters for the 'trigger' interval alone: with filters the card shows a plain hint, without
   * them a warning that the trigger needs one.
   */
  readonly hasFilters: boolean;
  /** Whether the bot exists. Its first buy can't be changed then. */
  readonly isEdited?: boolean;
  readonly act: DcaAct;
}

/** Settings for the times and sizes of the bot's buys. */
export const ScheduleCard = memo(function ScheduleCard(props: ScheduleCardProps) {
  const { schedule, direction, hasFilters, isEdited = false, act } = props;
  // `maxDealHours` is null when deals have no time limit, and its switch sets 24 or null. Typed
  // hours are rounded first and then held between 1 and 720, so 0.4 becomes 1 and 900 becomes 720.
  const { interval, cycles, maxDealHours, buyTime, buySizeMode, dynamicMultiplier, firstBuyMode } = schedule;
  const t = useTranslate();
  // Takes translation keys and translates them itself. Labels that depend on the direction must
  // therefore come as the result of `forDirection`, not of `worded`, which is translated already.
  const help = (about: string, text: string) => <InfoBadge about={t(about)} text={t(text)} />;
  const worded = (key: string) => t(forDirection(`dcaBuilder.${key}`, { direction }));
  // 'continuous' belongs to bots that work in cycles. It is also listed while it is the current
  // interval, since the select would otherwise have no choice for its own value.
  const intervals = cycles || interval === 'continuous' ? [...CLOCKS, 'continuous' as const] : CLOCKS;
  // Only these intervals have an hour to choose. Hourly buys, triggers and continuous deals don't
  // wait for a time of day.
  const hasClock = interval === 'daily' || interval === 'weekly' || interval === 'monthly';
  // The first buy is open only for a new bot that buys by the clock, hourly included. The warning
  // about an instant buy tests this too, so a stored 'instant' doesn't warn while its control is
  // hidden.
  const isFirstOpen = !isEdited && interval !== 'trigger' && interval !== 'continuous';

  // The hour select stores UTC in both modes; for an existing bot the label adds Jakarta's time,
  // so '20:00' reads "20:00 UTC (3:00 WIB)".
  return (
    <section className="part schedule">
      <h2 className="m">{t('dcaBuilder.scheduleCardTitle')}</h2>
      <div className="row">
        <span>{t('dcaBuilder.cycleModeLabel')}</span>
        {help('dcaBuilder.cycleModeLabel', 'dcaBuilder.cycleModeHint')}
        <span className="end">
          <Switch
            aria-label={t('dcaBuilder.cycleModeLabel')}
            checked={cycles}
            onChange={(isOn) => act(setCycles(isOn))}
          />
        </span>
      </div>
      <p className="hint">{t(cycles ? 'dcaBuilder.cycleOnHint' : 'dcaBuilder.cycleOffHint')}</p>
      {cycles && (
        <div className="row">
          <span>{t('dcaBuilder.cycleMaxDealHoursLabel')}</span>
          <span className="end row">
            {maxDealHours !== null && (
              <span className="bare">
                <NumberField
                  label={t('dcaBuilder.cycleMaxDealHoursLabel')}
                  value={maxDealHours}
                  min={1}
                  max={720}
                  decimals={0}
                  unit={t('dcaBuilder.hoursUnit')}
                  onChange={(hours) => act(() => ({ maxDealHours: Math.min(720, Math.max(1, Math.round(hours))) }))}
                />
              </span>
            )}
            <Switch
              aria-label={t('dcaBuilder.cycleMaxDealHoursLabel')}
              checked={maxDealHours !== null}
              onChange={(isOn) => act(() => ({ maxDealHours: isOn ? 24 : null }))}
            />
          </span>
        </div>
      )}
      <div className="duo">
        <FieldFrame
          label={t('dcaBuilder.intervalLabel')}
          info={help('dcaBuilder.intervalLabel', 'dcaBuilder.intervalInfo')}
        >
          {(control) => (
            <Select
              {...control}
              look="box"
              value={interval}
              choices={intervals.map((value) => ({ value, label: t(INTERVAL_LABELS[value]) }))}
              onChange={(value) => act(chooseInterval(value))}
            />
          )}
        </FieldFrame>
        {hasClock && (
          <FieldFrame
            label={worded('buyTimeUtcLabel')}
            info={help(forDirection('dcaBuilder.buyTimeUtcLabel', { direction }), 'dcaBuilder.buyTimeUtcInfo')}
          >
            {(control) => (
              <Select
                {...control}
                look="box"
                value={buyTime}
                choices={[
                  { value: '', label: t(isEdited ? 'dcaBuilder.timeAutoFromDeploy' : 'dcaBuilder.timeAuto') },
                  ...HOURS.map((clock) => ({
                    value: clock,
                    label: isEdited ? `${clock} UTC (${jakartaHour(clock)}:00 WIB)` : `${clock} UTC`,
                  })),
                ]}
                onChange={(clock) => act(() => ({ buyTime: clock }))}
              />
            )}
          </FieldFrame>
        )}
        <FieldFrame
          label={t('dcaBuilder.buySizeModeLabel')}
          info={help('dcaBuilder.buySizeModeLabel', 'dcaBuilder.buySizeModeInfo')}
        >
          {(control) => (
            <Select
              {...control}
              look="box"
              value={buySizeMode}
              choices={[
                { value: 'fixed_usd', label: t('dcaBuilder.advBuyFixed') },
                { value: 'dynamic', label: t('dcaBuilder.advBuyDynamic') },
              ]}
              onChange={(mode) =>
                act(() => ({ buySizeMode: mode, dynamicMultiplier: dynamicMultiplier ?? USUAL_MULTIPLIER }))
              }
            />
          )}
        </FieldFrame>
        {buySizeMode === 'dynamic' && (
          <NumberField
            label={t('dcaBuilder.dynamicMultiplierLabel')}
            info={help('dcaBuilder.dynamicMultiplierLabel', 'dcaBuilder.dynamicMultiplierInfo')}
            value={dynamicMultiplier ?? USUAL_MULTIPLIER}
            orElse={USUAL_MULTIPLIER}
            min={1}
            max={2}
            step={0.1}
            unit="×"
            onChange={(times) => act(() => ({ dynamicMultiplier: times }))}
          />
        )}
        {isFirstOpen && (
          <FieldFrame
            label={worded('firstBuyLabel')}
            info={help(forDirection('dcaBuilder.firstBuyLabel', { direction }), 'dcaBuilder.firstBuyInfo')}
          >
            {(control) => (
              <Segmented
                {...control}
                value={firstBuyMode}
                segments={[
                  {
                    value: 'scheduled',
                    label: t('dcaBuilder.firstBuyScheduledLabel'),
                    title: t('dcaBuilder.firstBuyScheduledTitle'),
                  },
                  {
                    value: 'instant',
                    label: t('dcaBuilder.firstBuyInstantLabel'),
                    title: t('dcaBuilder.firstBuyInstantTitle'),
                  },
                ]}
                onChange={(mode) => act(() => ({ firstBuyMode: mode }))}
              />
            )}
          </FieldFrame>
        )}
      </div>
      {interval === 'trigger' &&
        (hasFilters ? (
          <p className="hint">{t('dcaBuilder.triggerUsesFilterNote')}</p>
        ) : (
          <p className="hint wn">{t('dcaBuilder.triggerNeedsFilterWarn')}</p>
        ))}
      {isFirstOpen && firstBuyMode === 'instant' && <p className="hint wn">{worded('firstBuyInstantWarn')}</p>}
      {interval === 'continuous' && <Reentry isOn={schedule.reenters} minutes={schedule.reentryMinutes} act={act} />}
    </section>
  );
});
