/*
 * Shows the settings of one of the two configs in a chart's store, with levels on one tab and
 * style on the other. Neither tab keeps values of its own: a control reports the changed part,
 * `FibPanel` merges it into the config and sets the store, and the new config comes back down as
 * props. Thus each edit takes effect at once, without a step to confirm it.
 */
import { Plus, X } from 'lucide-react';
import { useState } from 'react';
import { type StoreApi, useStore } from 'zustand';
import { roundDecimal } from '#base/roundDecimal';
import {
  clampLineWidth,
  FIB_DEFAULT_CONFIG,
  FIB_LINE_WIDTHS,
  FIBEXT_DEFAULT_CONFIG,
  type FibConfig,
  type FibConfigs,
  type FibLevel,
} from '#engines/drawings/fibConfig';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Checkbox } from '#ui/Checkbox';
import { ColorField } from '#ui/ColorField';
import { FieldFrame } from '#ui/FieldFrame';
import { IconButton } from '#ui/IconButton';
import { NumberField } from '#ui/NumberField';
import { Select } from '#ui/overlays/Select';
import { Tabs } from '#ui/Tabs';
import { DrawingPanel } from './DrawingPanel';

const DEFAULTS = { fibonacci: FIB_DEFAULT_CONFIG, fibext: FIBEXT_DEFAULT_CONFIG };
/**
 * `pct` is a fraction, so a new level appears as 50 % in its field. Adding twice gives two equal
 * levels, which is allowed.
 */
const NEW_LEVEL: FibLevel = { pct: 0.5, color: '#94a3b8', visible: true };

interface FibPanelProps {
  /**
   * Picks the config to read and write, and also the title and the defaults.
   */
  readonly which: keyof FibConfigs;
  readonly settings: StoreApi<FibConfigs>;
  readonly onClose: () => void;
}

/** Levels and style of all retracements, or of all extensions, on a chart. */
export function FibPanel({ which, settings, onClose }: FibPanelProps) {
  const t = useTranslate();
  // Selects one config, so a change to the other one doesn't render this panel again.
  const config = useStore(settings, (state) => state[which]);
  const [tab, setTab] = useState<'levels' | 'style'>('levels');
  // `setState` merges only at the top level, so the rest of this config has to be spread in. The
  // other config keeps its identity, by which the store's subscriber sees that it needs no saving.
  const change = (part: Partial<FibConfig>) => settings.setState({ [which]: { ...config, ...part } });
  // Passes the whole default config as the part, so a reset on either tab restores levels and
  // style alike.
  const reset = () => change(DEFAULTS[which]);
  return (
    <DrawingPanel
      label={t('chartCard.fibSettingsAria')}
      title={t(which === 'fibext' ? 'chartCard.fibExtSettingsHead' : 'chartCard.fibSettingsHead')}
      onClose={onClose}
    >
      <Tabs
        label={t('chartCard.fibSettingsAria')}
        tabs={[
          { value: 'levels', label: t('chartCard.fibTabLevels') },
          { value: 'style', label: t('chartCard.fibTabStyle') },
        ]}
        value={tab}
        onChange={setTab}
      >
        {tab === 'levels' ? (
          <FibLevels levels={config.levels} onChange={(levels) => change({ levels })} onReset={reset} />
        ) : (
          <FibStyle config={config} onChange={change} onReset={reset} />
        )}
      </Tabs>
    </DrawingPanel>
  );
}

interface FibLevelsProps {
  readonly levels: readonly FibLevel[];
  /**
   * Takes the complete new list, not the changed level: the parent replaces `levels` as a whole.
   */
  readonly onChange: (levels: readonly FibLevel[]) => void;
  readonly onReset: () => void;
}

/**
 * Fields show percent while levels hold fractions. 0.07 * 100 gives 7.000000000000001, which
 * rounding to 3 decimals turns into 7. On the way back 61.8 becomes 0.618, and 5 decimals of a
 * fraction are as fine as 3 of a percentage, so no typed digit is lost. The last level can't be
 * deleted, so the list doesn't become empty here.
 */
function FibLevels({ levels, onChange, onReset }: FibLevelsProps) {
  const t = useTranslate();
  // Finds the level by its place, as equal levels could not be told apart by value, and copies it
  // instead of changing it, since the store compares by identity.
  const changeOne = (place: number, part: Partial<FibLevel>) =>
    onChange(levels.map((level, index) => (index === place ? { ...level, ...part } : level)));
  return (
    <div className="fib-rows">
      <ul className="fib-levels">
        {levels.map(({ pct, color, visible }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two levels may be the same
          <li key={index}>
            <Checkbox
              aria-label={t('chartCard.fibShowLevelTitle')}
              title={t('chartCard.fibShowLevelTitle')}
              checked={visible}
              onChange={(next) => changeOne(index, { visible: next })}
            />
            <NumberField
              label={t('chartCard.fibLevelTitle')}
              unit="%"
              min={-100_000}
              max={100_000}
              step={0.1}
              decimals={3}
              value={roundDecimal(pct * 100, 3)}
              onChange={(percent) => changeOne(index, { pct: roundDecimal(percent / 100, 5) })}
            />
            <ColorField
              label={t('chartCard.fibLevelColorTitle')}
              value={color}
              onChange={(next) => changeOne(index, { color: next })}
            />
            <IconButton
              icon={X}
              label={t('chartCard.fibLevelDeleteTitle')}
              disabled={levels.length === 1}
              onClick={() => onChange(levels.filter((_, place) => place !== index))}
            />
          </li>
        ))}
      </ul>
      <div className="ends">
        <Button icon={Plus} onClick={() => onChange([...levels, NEW_LEVEL])}>
          {t('chartCard.fibBtnAdd')}
        </Button>
        <Button look="quiet" onClick={onReset}>
          {t('chartCard.fibBtnReset')}
        </Button>
      </div>
    </div>
  );
}

interface FibStyleProps {
  readonly config: FibConfig;
  /**
   * Gets just the changed fields; the parent adds the others from the current config.
   */
  readonly onChange: (part: Partial<FibConfig>) => void;
  readonly onReset: () => void;
}

/**
 * Each control sends a single field. The line width goes through `clampLineWidth` for display
 * only: the stored number stays as it is until another width is chosen.
 */
function FibStyle({ config, onChange, onReset }: FibStyleProps) {
  const t = useTranslate();
  return (
    <div className="fib-rows">
      <FieldFrame label={t('chartCard.fibLineLengthLabel')}>
        {(control) => (
          <Select
            {...control}
            look="box"
            choices={[
              { value: 'full', label: t('chartCard.fibLineFull') },
              { value: 'right', label: t('chartCard.fibLineRight') },
              { value: 'anchor', label: t('chartCard.fibLineAnchor') },
            ]}
            value={config.lineExtend}
            onChange={(lineExtend) => onChange({ lineExtend })}
          />
        )}
      </FieldFrame>
      <FieldFrame label={t('chartCard.fibLineTypeLabel')}>
        {(control) => (
          <Select
            {...control}
            look="box"
            choices={[
              { value: 'solid', label: t('chartCard.styleSolid') },
              { value: 'dashed', label: t('chartCard.styleDashed') },
            ]}
            value={config.lineStyle}
            onChange={(lineStyle) => onChange({ lineStyle })}
          />
        )}
      </FieldFrame>
      <FieldFrame label={t('chartCard.fibLineWidthLabel')}>
        {(control) => (
          <Select
            {...control}
            look="box"
            choices={FIB_LINE_WIDTHS.map((width) => ({ value: width, label: `${width} px` }))}
            value={clampLineWidth(config.lineWidth)}
            onChange={(lineWidth) => onChange({ lineWidth })}
          />
        )}
      </FieldFrame>
      <Checkbox checked={config.showLabels} onChange={(showLabels) => onChange({ showLabels })}>
        {t('chartCard.fibShowLabelsLabel')}
      </Checkbox>
      <Button look="quiet" onClick={onReset}>
        {t('chartCard.fibBtnResetAll')}
      </Button>
    </div>
  );
}
