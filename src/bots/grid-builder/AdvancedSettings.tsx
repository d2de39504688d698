/*
 * Shows the less common grid settings in a collapsible section with a summary line. The parent
 * owns the settings and their faults: values come in as props and changes leave through act. The
 * one state kept here is whether the section is open, which decides if the fields are rendered and
 * what the summary says.
 */
import { memo, useState } from 'react';
import type { GridBounds, GridSettings } from '#engines/bots/gridChoices';
import type { GridFaults } from '#engines/bots/gridFaults';
import { useTranslate } from '#i18n/useTranslate';
import { AllocationField } from './AllocationField';
import { advancedText } from './advancedRows';
import { EntryField } from './EntryField';
import type { GridAct } from './gridBuilderForm';
import { ShareDial } from './ShareDial';
import { TrailingPart } from './TrailingPart';

interface AdvancedSettingsProps {
  readonly settings: GridSettings;
  /**
   * Used by the entry price field alone.
   */
  readonly bounds: GridBounds;
  /**
   * Needed by the trailing part, which appears only for long grids.
   */
  readonly capLock: number;
  readonly faults: GridFaults;
  /** Market price; null while unknown. */
  readonly near: number | null;
  /**
   * Should keep its identity between renders, like the other props, or memo can't skip any.
   */
  readonly act: GridAct;
}

/** Settings that most grids don't need. Closed at first, and rendered only while open. */
export const AdvancedSettings = memo(function AdvancedSettings(props: AdvancedSettingsProps) {
  const { settings, bounds, capLock, faults, near, act } = props;
  const t = useTranslate();
  // Follows the details element through its toggle event; the browser does the opening itself.
  const [isOpen, setIsOpen] = useState(false);
  const { entryPrice, multiplier, floor } = faults;
  // The summary has room for one fault, so the entry price goes before the multiplier and the
  // floor. It appears only while closed, since the open fields receive their own faults.
  const fault = entryPrice ?? multiplier ?? floor;
  return (
    <details className="advanced-settings" onToggle={({ currentTarget }) => setIsOpen(currentTarget.open)}>
      <summary className="head">
        <b>{t('gridBuilder.advancedSummary')}</b>
        {fault && !isOpen ? (
          <span className="hint dn">{t(fault.key, fault.values)}</span>
        ) : (
          <span className="hint ell">{advancedText(settings) || t('gridBuilder.allOff')}</span>
        )}
      </summary>
      {isOpen && (
        <div className="part duo">
          <AllocationField
            allocation={settings.allocation}
            multiplier={settings.multiplier}
            fault={multiplier}
            act={act}
          />
          <EntryField price={settings.entryPrice} bounds={bounds} fault={entryPrice} near={near} act={act} />
          <ShareDial name="stopLoss" value={settings.stopLoss} max={0.5} step={0.005} act={act} />
          <ShareDial name="takeProfit" value={settings.takeProfit} max={1} step={0.01} act={act} />
          <ShareDial name="trailingStop" value={settings.trailingStop} max={0.5} step={0.005} act={act} />
          {settings.direction === 'long' && (
            <TrailingPart settings={settings} capLock={capLock} floorFault={floor} near={near} act={act} />
          )}
        </div>
      )}
    </details>
  );
});
