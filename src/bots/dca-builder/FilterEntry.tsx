/*
 * Shows one filter as a checkbox with its purpose and, once ticked, its settings. `fieldOf` turns
 * each described field into a control for a side, a choice or a figure, and these write through
 * `setSide` and `setFilter` into the shared plan. Figures take the most care: for some highs the
 * stored level is mirrored for display and mirrored back before it is stored.
 */
import type { ReactNode } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { filterSideText } from '#core/format/filterSideText';
import { setFilter, setSide, tickFilter } from '#engines/bots/dcaActs';
import type { DcaFilterPlan } from '#engines/bots/dcaFilters';
import { mirrorLevel, SIGNAL_FILTER_CHOICES } from '#engines/bots/signalFilterChoices';
import { useTranslate } from '#i18n/useTranslate';
import { Checkbox } from '#ui/Checkbox';
import { classes } from '#ui/classes';
import { NumberField } from '#ui/NumberField';
import { Select } from '#ui/overlays/Select';
import type { DcaAct } from './dcaForm';
import type { FilterField, FilterItem } from './filterFields';

interface FilterEntryProps {
  readonly item: FilterItem;
  readonly filters: DcaFilterPlan;
  readonly isEdited: boolean;
  /** Help for the filter. */
  readonly help: ReactNode;
  readonly act: DcaAct;
}

/** Whether the field has no effect. RSI has a level for highs and one for lows, and uses only one of them. */
const isIdle = (field: FilterField, { isRsiForLows }: DcaFilterPlan) =>
  field.kind === 'figure' && field.label === (isRsiForLows ? 'rsiLevelLabel' : 'rsiOversoldLabel');

/** An entry filter with its settings. */
export function FilterEntry({ item, filters, isEdited, help, act }: FilterEntryProps) {
  const { id, label, purpose, fields, shortTfWarn } = item;
  const t = useTranslate();
  const isTicked = filters.ticked.includes(id);
  // May be undefined for a filter without stored settings, so the fields below fall back to their
  // usual value.
  const set = filters.params[id];
  // Affects just the wording of the label; the choices come from `SIGNAL_FILTER_CHOICES` for every
  // filter alike.
  const isSided = id === 'zone_filter' || id === 'sr_filter';

  const fieldOf = (field: FilterField) => {
    if (field.kind === 'side') {
      const name = t(`dcaBuilder.${isSided ? 'filterSideSideLabel' : 'filterSideLabel'}`);
      return (
        <div key="side" className="par">
          <span className="lab">{name}</span>
          <Select
            aria-label={`${t(`dcaBuilder.${label}`)}, ${name}`}
            value={filters.sides[id] ?? null}
            choices={(SIGNAL_FILTER_CHOICES.get(id)?.choices ?? []).map((value) => ({
              value,
              label: filterSideText(id, value),
            }))}
            onChange={(side) => act(setSide(id, side))}
          />
        </div>
      );
    }
    // The plan stores this level as one for lows, even if the chosen side is `above`. Then the
    // user sees a level for highs, with a label to match, and `mirror` translates between the two.
    const isHigh = field.label === 'oscOversoldLabel' && filters.sides[id] === 'above';
    const name = t(`dcaBuilder.${isHigh ? 'rsiLevelLabel' : field.label}`);
    if (field.kind === 'choice') {
      // A stored value that matches none of the choices is shown as the usual one. The comparison
      // is strict, so the string '5' doesn't match the number 5. Showing the usual value doesn't
      // store it; that takes a choice by the user.
      const { choices, usual } = field;
      return (
        <div key={field.name} className="par">
          <span className="lab">{name}</span>
          <Select
            aria-label={`${t(`dcaBuilder.${label}`)}, ${name}`}
            value={choices.find(([value]) => value === set?.[field.name])?.[0] ?? usual}
            choices={choices.map(([value, text]) => ({
              value,
              label: typeof value === 'number' ? text : t(`dcaBuilder.${text}`),
            }))}
            onChange={(value) => act(setFilter(id, field.name, value))}
          />
        </div>
      );
    }
    const { min, max, usual, isDecimal } = field;
    // Used both for showing and for storing, so `mirrorLevel` must undo itself when applied twice.
    // As it reverses the order of levels, the limits passed to the field swap places: the mirrored
    // `max` is the lowest level for highs.
    const mirror = (level: number) => (isHigh ? mirrorLevel(id, level) : level);
    return (
      // Another key for highs, so that a remark about a level for lows is not shown below one for highs.
      <div key={`${field.name} ${isHigh}`} className="par">
        <NumberField
          label={name}
          value={mirror(numberOrNull(set?.[field.name]) ?? usual)}
          min={mirror(isHigh ? max : min)}
          max={mirror(isHigh ? min : max)}
          orElse={mirror(usual)}
          step={isDecimal ? 0.1 : 1}
          onChange={(typed) => {
            // Whole-number fields drop the fraction of what was typed, before mirroring, so that
            // the user's own figure is rounded down and not the stored one.
            const whole = isDecimal ? typed : Math.floor(typed);
            // `min` and `max` limit the stored level, so mirroring has to come before clamping.
            // Without mirroring and with limits of 1 and 50, typing 7.8 stores 7, 0.4 becomes 0
            // and is raised to 1, and 60 is lowered to 50.
            act(setFilter(id, field.name, Math.min(max, Math.max(min, mirror(whole)))));
          }}
        />
      </div>
    );
  };
  // For an existing bot, fields meant for new ones are hidden. Of the two RSI levels the one
  // without effect is hidden too: with `isRsiForLows` that is `rsiLevelLabel`, otherwise
  // `rsiOversoldLabel`.
  const shown = fields.filter((field) => !(isEdited && field.isNewOnly) && !isIdle(field, filters));

  // Settings appear only while the filters are on and this one is ticked. The remark about short
  // timeframes needs a `tf` of exactly '15' and a filter that has such a text.
  return (
    <li className={classes('filter', isTicked && 'on')}>
      <div className="row">
        <Checkbox checked={isTicked} disabled={!filters.isOn} onChange={(isChosen) => act(tickFilter(id, isChosen))}>
          {t(`dcaBuilder.${label}`)}
        </Checkbox>
        {help}
      </div>
      <p className="hint">{t(`dcaBuilder.${purpose}`)}</p>
      {filters.isOn && isTicked && (
        <div className="fields">
          {shown.map(fieldOf)}
          {shortTfWarn && filters.tf === '15' && <p className="hint wn">{t(`dcaBuilder.${shortTfWarn}`)}</p>}
        </div>
      )}
    </li>
  );
}
