/*
 * Edits the filters that decide when the bot may buy: a master switch, the logic that combines
 * them, a common timeframe and the groups of single filters. The filters come from the plan, and
 * changes leave through a wrapped `act` that also holds the section still on screen. The only
 * state kept here is which explanation is open. On wide screens an entry's question mark sets it
 * and one note below the groups shows it; on narrow screens each badge explains itself.
 */
import { memo, useCallback, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { BOT_TIMEFRAMES } from '#bots/charts/botTimeframes';
import type { DcaFilterPlan } from '#engines/bots/dcaFilters';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { InfoBadge } from '#ui/InfoBadge';
import { Note } from '#ui/Note';
import { Select } from '#ui/overlays/Select';
import { PanelHead } from '#ui/PanelHead';
import { Switch } from '#ui/Switch';
import { useWidthUpTo } from '#ui/useWidthUpTo';
import type { DcaAct } from './dcaForm';
import { FilterEntry } from './FilterEntry';
import { type Explained, FilterHelp, FilterNote } from './FilterHelp';
import { FILTER_GROUPS } from './filterFields';
import './filterEditor.css';

interface FilterEditorProps {
  readonly filters: DcaFilterPlan;
  /** Whether the bot exists. Most figures of its filters can't be changed then. */
  readonly isEdited?: boolean;
  readonly act: DcaAct;
}

/** Editor for the market conditions under which the bot buys. */
export const FilterEditor = memo(function FilterEditor({ filters, isEdited = false, act: change }: FilterEditorProps) {
  const { isOn, ticked, combineLogic, tf } = filters;
  const t = useTranslate();
  const isNarrow = useWidthUpTo(960);
  // Needed to measure where the section stands before and after a change.
  const section = useRef<HTMLElement>(null);
  /**
   * Keeps the filters in place on screen: a new filter can add a pane to the chart above them, and the next press would
   * hit the wrong one.
   */
  const act = useCallback<DcaAct>(
    (what) => {
      // Distance from the upper edge of the window, not of the page, so it changes with layout and
      // with scrolling. Without an element both measurements are 0 and nothing scrolls.
      const top = () => section.current?.getBoundingClientRect().top ?? 0;
      const before = top();
      // React would otherwise render later, and the second measurement would still see the old
      // layout. If the section stood at 400 and a new pane pushes it to 520, the page scrolls by
      // 120 and the section is back at 400.
      flushSync(() => change(what));
      window.scrollBy(0, top() - before);
    },
    [change],
  );
  // Holds the text keys of the open explanation, so at most one is open. It survives a change to a
  // narrow window, where the note is merely hidden.
  const [explained, explain] = useState<Explained | null>(null);
  /** On wide screens explanations stand below the filters, so that they cover none of them. */
  const help = (about: string, text: string) => {
    if (isNarrow) return <InfoBadge about={t(`dcaBuilder.${about}`)} text={t(`dcaBuilder.${text}`)} />;
    // Compared by `about`, so each label may belong to one explanation only; entries with the same
    // key would open and close together.
    const isOpen = explained?.about === about;
    return <FilterHelp about={about} isOpen={isOpen} onToggle={() => explain(isOpen ? null : { about, text })} />;
  };
  const has = (filter: string) => ticked.includes(filter);
  // Warns about conditions that rarely hold at once. That matters just for AND, where each ticked
  // filter must agree; with OR one is enough. For a new bot three filters have to be ticked, for
  // an existing one the first two suffice.
  const isStacked =
    isOn && combineLogic === 'AND' && has('ma_position') && has('rsi_signal') && (isEdited || has('ema_cross'));

  // The master switch off disables both selects and the checkboxes of the entries, but clears
  // nothing: the ticked filters remain in the plan and apply again once it is switched on.
  return (
    <section ref={section} className="dca-filters">
      <PanelHead
        title={t('dcaBuilder.filterMasterLabel')}
        end={
          <>
            <span className="row">
              <span className="lab">{t('dcaBuilder.combineLogicLabel')}</span>
              {help('combineLogicLabel', 'combineLogicInfo')}
              <Select
                aria-label={t('dcaBuilder.combineLogicLabel')}
                disabled={!isOn}
                value={combineLogic}
                choices={[
                  { value: 'AND', label: t('dcaBuilder.advCombineAnd') },
                  { value: 'OR', label: t('dcaBuilder.advCombineOr') },
                ]}
                onChange={(logic) => act(() => ({ combineLogic: logic }))}
              />
            </span>
            <span className="row">
              <span className="lab">{t('dcaBuilder.filterTfLabel')}</span>
              {help('filterTfLabel', 'filterTfInfo')}
              <Select
                aria-label={t('dcaBuilder.filterTfLabel')}
                disabled={!isOn}
                value={tf}
                choices={BOT_TIMEFRAMES}
                onChange={(filterTf) => act(() => ({ filterTf }))}
              />
            </span>
          </>
        }
      >
        <Switch
          aria-label={t('dcaBuilder.filterMasterLabel')}
          checked={isOn}
          onChange={(filtersOn) => act(() => ({ filtersOn }))}
        />
        <span className="sm f2">{t(isOn ? 'dcaBuilder.filterMasterOn' : 'dcaBuilder.filterMasterOff')}</span>
        {help('filterMasterLabel', 'filterHelpInfo')}
        <span className="hint ell">{t(isEdited ? 'dcaBuilder.trendFilterEditLead' : 'dcaBuilder.filterCardNote')}</span>
      </PanelHead>
      <div className={classes('groups', !isOn && 'resting')}>
        {FILTER_GROUPS.map(({ label, items }) => {
          // Filters meant for new bots are left out for an existing one. The count in the caption
          // uses this same list, so it matches the ticks that the user can see.
          const shown = items.filter(({ isNewOnly }) => !(isEdited && isNewOnly));
          return (
            <ul key={label} aria-label={t(`dcaBuilder.${label}`)}>
              <li className="caption">
                <span>{t(`dcaBuilder.${label}`)}</span>
                <span className="n">
                  {t('dcaBuilder.filterCardCount', { count: shown.filter(({ id }) => has(id)).length })}
                </span>
              </li>
              {shown.map((item) => (
                <FilterEntry
                  key={item.id}
                  item={item}
                  filters={filters}
                  isEdited={isEdited}
                  help={help(item.label, item.info)}
                  act={act}
                />
              ))}
            </ul>
          );
        })}
      </div>
      {explained && !isNarrow && <FilterNote explained={explained} onClose={() => explain(null)} />}
      {isStacked && <Note tone="warn">{t('dcaBuilder.filterStackWarn')}</Note>}
    </section>
  );
});
